import type { MEDIA_PERMISSION_PROMPT_VISIBILITY_CHANGED } from './actionTypes';

export interface OverlayState {
    browser?: string;
    isMediaPermissionPromptVisible?: boolean;
}

declare module '../base/redux/types' {
    interface RootState {
        'features/overlay': OverlayState;
    }
    interface Actions {
        [MEDIA_PERMISSION_PROMPT_VISIBILITY_CHANGED]: { browser?: string; isVisible?: boolean };
    }
}

declare module '../base/dialog/types' {
    interface Dialogs {
        PageReloadDialog: {};
    }
}
