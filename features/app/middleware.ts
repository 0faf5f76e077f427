/*
 * Acts on two kinds of action as they pass through the store. A connection failure that comes with
 * a changed shard is reported to analytics, and a new room is followed by the announcement that
 * the app will navigate.
 */
import { createConnectionEvent } from '../analytics/events';
import { sendAnalytics } from '../analytics/functions';
import { appWillNavigate } from '../base/app/actions';
import type { ActionOf, Middleware, RootState } from '../base/redux/types';

export const middleware: Middleware = store => next => action => {
    if (
        action.type === 'CONNECTION_FAILED' &&
        action.error.message === 'item-not-found' &&
        action.error.details?.shard_changed
    ) {
        // Comes before next, so that the report reads timeEstablished as it was before the
        // reducers handle the failure.
        reportSplitBrain(store.getState(), action);
    }
    const result = next(action);

    if (action.type === 'SET_ROOM') {
        store.dispatch(appWillNavigate(store.getState()['features/base/app'].app));
    }

    return result;
};

function reportSplitBrain(state: RootState, { error, outcome }: ActionOf<'CONNECTION_FAILED'>) {
    const { details, message, name } = error;
    const { timeEstablished } = state['features/base/connection'];

    // Without an established connection the duration is NaN; one established at 1000 that fails at
    // 4000 gives 3000.
    sendAnalytics(
        createConnectionEvent('failed', {
            name,
            message,
            details,
            connectionEstablished: timeEstablished,
            splitBrain: outcome.next === 'reload',
            timeSinceConnectionEstablished: timeEstablished === undefined ? Number.NaN : Date.now() - timeEstablished
        })
    );
}
