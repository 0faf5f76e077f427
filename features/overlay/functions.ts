import { VirelConferenceErrors } from '../base/lib-virel-meet';
import type { RootState } from '../base/redux/types';

/** Failures that other features tell the user about. */
const HANDLED_ELSEWHERE: (string | undefined)[] = [
    VirelConferenceErrors.CONFERENCE_ACCESS_DENIED,
    VirelConferenceErrors.CONFERENCE_DESTROYED,
    VirelConferenceErrors.CONNECTION_ERROR,
    VirelConferenceErrors.CONFERENCE_RESTARTED
];

interface Failure {
    name?: string;
    recoverable?: boolean;
}

/** What keeps the meeting from going on. */
export const getFailure = (state: RootState): Failure | undefined =>
    state['features/base/config'].error ??
    state['features/base/connection'].error ??
    state['features/base/conference'].error;

/** Nobody has taken care of the failure, so opening the meeting again is all that is left. */
export const needsReload = ({ name, recoverable }: Failure): boolean =>
    recoverable === undefined && !HANDLED_ELSEWHERE.includes(name);
