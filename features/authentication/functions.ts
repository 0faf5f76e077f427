import type { Config } from '../base/config/types';
import { isAudioMuted, isVideoMutedByUser } from '../base/media/functions';
import type { RootState } from '../base/redux/types';
import { parseURIString, parseURLParams, safeDecodeURIComponent } from '../base/util/uri';

interface MeetingStart {
    audioMuted?: boolean;
    audioOnlyEnabled?: boolean;
    skipPrejoin?: boolean;
    videoMuted?: boolean;
}

export const isTokenAuthEnabled = (config: Config): boolean => Boolean(config.tokenAuthUrl);

/**
 * Where the deployment's token service logs the user in, such that it can lead back into the meeting as it is now.
 * Nothing where there is no such service, or no room to come back to.
 */
export function getTokenAuthUrl(
    config: Config,
    locationURL: URL | string | undefined,
    start: MeetingStart,
    room: string | undefined,
    tenant?: string
): string | undefined {
    if (!config.tokenAuthUrl || !room) {
        return undefined;
    }
    const state = { ...getTokenAuthState(locationURL, start, room, tenant), android: true };

    return config.tokenAuthUrl
        .replace('{state}', () => encodeURIComponent(JSON.stringify(state)))
        .replace('{room}', () => encodeURIComponent(safeDecodeURIComponent(room)));
}

/** The same for the meeting that the client is in or about to enter. */
export function getTokenAuthUrlOfMeeting(state: RootState): string | undefined {
    const config = state['features/base/config'];
    const { locationURL } = state['features/base/connection'];
    const start = {
        audioMuted: isAudioMuted(state),
        audioOnlyEnabled: state['features/base/audio-only'].enabled || config.startAudioOnly,
        skipPrejoin: true,
        videoMuted: isVideoMutedByUser(state)
    };

    return getTokenAuthUrl(
        config,
        locationURL,
        start,
        state['features/base/conference'].room,
        parseURIString(locationURL?.href)?.tenant
    );
}

/** The link's own overrides and the present ones on top. The link's token is not for others to see. */
function getTokenAuthState(
    locationURL: URL | string | undefined,
    { audioMuted = false, audioOnlyEnabled = false, skipPrejoin = false, videoMuted = false }: MeetingStart,
    room: string,
    tenant?: string
): Record<string, unknown> {
    const overrides = Object.entries(parseURLParams(locationURL)).filter(([name]) => name.startsWith('config.'));

    return {
        ...Object.fromEntries(overrides),
        ...(audioMuted && { 'config.startWithAudioMuted': true }),
        ...(audioOnlyEnabled && { 'config.startAudioOnly': true }),
        ...(skipPrejoin && { 'config.prejoinConfig.enabled': false }),
        ...(videoMuted && { 'config.startWithVideoMuted': true }),
        room,
        tenant
    };
}
