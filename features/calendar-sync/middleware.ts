import type { Middleware } from '../base/redux/types';
import { fetchCalendarEntries, setCalendarAuthorization } from './actions';
import { isCalendarEnabled } from './functions';

/** Decides when the calendar is read. */
export const middleware: Middleware =
    ({ dispatch, getState }) =>
    next =>
    action => {
        const knownDomains = getState()['features/base/known-domains'];
        const result = next(action);

        if (!isCalendarEnabled(getState())) {
            return result;
        }
        switch (action.type) {
            case 'ADD_KNOWN_DOMAINS':
                // What was only a link may be a meeting now.
                if (getState()['features/base/known-domains'] !== knownDomains) {
                    dispatch(fetchCalendarEntries(false));
                }
                break;
            case 'APP_STATE_CHANGED':
                // Meanwhile the user may change what the client is allowed, and what was wrong may be mended.
                if (action.appState === 'background') {
                    dispatch(setCalendarAuthorization());
                    dispatch({ type: 'SET_CALENDAR_ERROR' });
                }
                break;
            case 'REFRESH_CALENDAR':
                dispatch(fetchCalendarEntries(action.forcePermission));
                break;
            case 'SET_CONFIG':
                dispatch(fetchCalendarEntries(false));
                break;
        }

        return result;
    };
