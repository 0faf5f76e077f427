import { iAmVisitor } from '../conference/functions';
import { DEFAULT_SERVER_URL } from '../config/build';
import type { Config } from '../config/types';
import { readOverrides } from '../config/urlOverrides';
import type { RootState } from '../redux/types';
import { sanitizeUrl, toServerURL } from '../util/uri';

const SOURCES = {
    jwt: (state: RootState, name: keyof Config) => (state['features/base/jwt'] as any)[name],
    urlParams: (state: RootState, name: keyof Config) =>
        readOverrides(state['features/base/connection'].overrides)[name],
    settings: (state: RootState, name: keyof Config) => (state['features/base/settings'] as any)[name],
    config: (state: RootState, name: keyof Config) => state['features/base/config'][name]
};

type Source = keyof typeof SOURCES;

/**
 * A start option, by the first that says anything about it: the token, the meeting's address, the user's settings, the
 * deployment's configuration. Each of them can be left out.
 */
export function getPropertyValue(
    state: RootState,
    name: keyof Config,
    sources: Partial<Record<Source, boolean>> = {}
): any {
    for (const source of Object.keys(SOURCES) as Source[]) {
        const value = (sources[source] ?? true) ? SOURCES[source](state, name) : undefined;

        if (value !== undefined) {
            return value;
        }
    }

    return undefined;
}

export const getHideSelfView = (state: RootState): boolean =>
    Boolean(
        state['features/base/config'].disableSelfView ||
            state['features/base/settings'].disableSelfView ||
            iAmVisitor(state)
    );

/** Whether people see themselves as in a mirror. */
export const isLocalVideoFlipped = (state: RootState): boolean =>
    state['features/base/config'].doNotFlipLocalVideo !== true && state['features/base/settings'].localFlipX !== false;

const getServerURL = (state: RootState): string => state['features/base/settings'].serverURL || DEFAULT_SERVER_URL;

/** The deployment that is opened when no meeting is given, with a slash at its end: rooms live below it. */
export function getDefaultURL(state: RootState): string {
    const url = toServerURL(getServerURL(state));

    return sanitizeUrl(url) ? url : DEFAULT_SERVER_URL;
}
