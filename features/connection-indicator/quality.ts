import type { StreamingStatus } from 'lib-virel-meet';

import { VirelTrackStreamingStatus } from '../base/lib-virel-meet';
import { AppTheme } from '../base/theme/constants';

const { palette } = AppTheme;

/** In percent: below this a connection is worth a warning. */
export const POOR_QUALITY = 30;

const COLORS: [atLeast: number, color: string][] = [
    [POOR_QUALITY, palette.success01],
    [10, palette.warning01],
    [0, palette.iconError]
];

/** The badge's colour, or nothing where the deployment wants none. */
export function chooseColor(
    quality: number,
    streamingStatus?: StreamingStatus,
    config?: { inactiveDisabled?: boolean }
): string | undefined {
    switch (streamingStatus) {
        case VirelTrackStreamingStatus.INACTIVE:
            return config?.inactiveDisabled ? undefined : palette.action01;
        case VirelTrackStreamingStatus.INTERRUPTED:
            return palette.ui05;
        default:
            return COLORS.find(([atLeast]) => quality >= atLeast)?.[1];
    }
}
