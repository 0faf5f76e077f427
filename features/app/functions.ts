import { toState } from '../base/redux/functions';
import type { Stateful } from '../base/redux/types';
import { getServerURL } from '../base/settings/functions';

/** The application's name, for titles and for the conference library. */
export const getName = () => 'Quorvane Meet';

/** The deployment that is opened when no meeting is given, with a slash at its end: rooms live below it. */
export function getDefaultURL(stateful: Stateful): string {
    const url = getServerURL(toState(stateful)).trim().replace(/\/+$/, '');

    return `${url.includes('//') ? url : `https://${url}`}/`;
}
