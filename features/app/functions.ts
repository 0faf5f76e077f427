import { APP_NAME, DEFAULT_SERVER_URL } from '../base/config/build';
import type { RootState } from '../base/redux/types';
import { getServerURL } from '../base/settings/functions';
import { sanitizeUrl, toServerURL } from '../base/util/uri';

/** The application's name, for titles and for the conference library. */
export const getName = () => APP_NAME;

/** The deployment that is opened when no meeting is given, with a slash at its end: rooms live below it. */
export function getDefaultURL(state: RootState): string {
    const url = toServerURL(getServerURL(state));

    return sanitizeUrl(url) ? url : DEFAULT_SERVER_URL;
}
