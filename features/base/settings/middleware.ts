/*
 * Lets each action reach the reducers first, then, for SETTINGS_UPDATED with a local participant
 * in the state, dispatches a participantUpdated holding only the fields that the action named.
 */
import { participantUpdated } from '../participants/actions';
import { getLocalParticipant } from '../participants/functions';
import type { Middleware } from '../redux/types';

/** A new name, e-mail or picture is the local participant's at once, in a running meeting too. */
export const middleware: Middleware = store => next => action => {
    const result = next(action);
    const local = action.type === 'SETTINGS_UPDATED' && getLocalParticipant(store.getState());

    if (local) {
        const { avatarURL, displayName, email } = action.settings;
        // The key is tested, not the value: { email: undefined } is passed on as a change, while a
        // missing key stays out of the update.
        const changes = {
            ...('avatarURL' in action.settings && { avatarURL }),
            ...('displayName' in action.settings && { name: displayName }),
            ...('email' in action.settings && { email })
        };

        if (Object.keys(changes).length > 0) {
            store.dispatch(participantUpdated({ id: local.id, local: true, ...changes }));
        }
    }

    return result;
};
