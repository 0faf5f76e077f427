import { appNavigate } from '../../app/actions';
import { VirelConferenceErrors } from '../../base/lib-virel-meet';
import type { Middleware } from '../../base/redux/types';

/** Whom a meeting refuses to let in has nothing more to do there. */
export const middleware: Middleware =
    ({ dispatch }) =>
    next =>
    action => {
        if (
            action.type === 'CONFERENCE_FAILED' &&
            action.error.name === VirelConferenceErrors.CONFERENCE_ACCESS_DENIED
        ) {
            dispatch(appNavigate());
        }

        return next(action);
    };
