import { AppTheme } from '../theme/constants';

export const BUTTON_TYPES = {
    DESTRUCTIVE: 'destructive',
    PRIMARY: 'primary',
    SECONDARY: 'secondary',
    TERTIARY: 'tertiary'
} as const;

export const BUTTON_MODES = { CONTAINED: 'contained', TEXT: 'text' } as const;

/** Avatars in lists. */
export const AVATAR_SIZE = 65;

/** What a list row shows while it is held down. */
export const UNDERLAY_COLOR = 'rgba(255, 255, 255, 0.2)';

export const TINTED_VIEW_DEFAULT = { backgroundColor: AppTheme.palette.uiBackground, opacity: 0.8 } as const;

export const BASE_INDICATOR = { alignItems: 'center', justifyContent: 'center' } as const;

/** How far the meeting's title bar pushes labels and notices down while it is there. */
export const TITLE_BAR_HEIGHT = 50;

/** Of the labels over the conference screen. */
export const LABEL_COLOR = '#36383C';
export const LABEL_MARGIN = 8;
export const LABEL_SIZE = 28;

/** Labels are lower than a finger is wide. */
export const LabelHitSlop = { bottom: 10, left: 0, right: 0, top: 10 };
