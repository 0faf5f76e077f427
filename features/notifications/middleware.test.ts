/*
 * Checks how long notices stay up and whose coming and going is announced. Most tests dispatch
 * into a small store that joins the real participants and notifications reducers with the
 * middleware, and fake timers decide which notices are still in the queue. The last one plays a
 * whole deployment instead, as it needs a meeting that people enter, leave and end.
 */
import { applyMiddleware, combineReducers, createStore } from 'redux';
import { thunk } from 'redux-thunk';
import { beforeEach, expect, test, vi } from 'vitest';

import { playDeployment } from '../base/conference/testing/playDeployment';
import { reducer as participants } from '../base/participants/reducer';
import type { Dispatch, RootState } from '../base/redux/types';
import { appNavigate } from '../meeting-entry/actions';
import { clearNotifications, showNotification } from './actions';
import { middleware } from './middleware';
import { reducer as notifications } from './reducer';

let dispatch: Dispatch;
let getState: () => RootState;

const titles = () =>
    getState()['features/notifications'].notifications.map(({ props }) => props.title ?? props.titleKey);
const join = (name: string) => dispatch({ type: 'PARTICIPANT_JOINED', participant: { id: name, name } });

beforeEach(() => {
    vi.useFakeTimers();
    // A new store brings a new timer map in the middleware with it. The stub conference is an
    // empty object, which counts as present; without one announceJoin would tell of nobody.
    const store = createStore(
        combineReducers({
            'features/base/conference': () => ({ conference: {} }),
            'features/base/config': () => ({}),
            'features/base/participants': participants,
            'features/notifications': notifications
        } as any),
        applyMiddleware(middleware as any, thunk as any)
    );

    dispatch = store.dispatch as unknown as Dispatch;
    getState = store.getState as unknown as () => RootState;
});

test('each notice goes in its own time, which starts anew when it is shown again', () => {
    dispatch(showNotification({ title: 'stays' }, 'sticky'));
    dispatch(showNotification({ title: 'first', uid: 'a' }, 'short'));
    vi.advanceTimersByTime(2000);
    dispatch(showNotification({ title: 'second' }, 'short'));
    // Replaces uid a in place, ahead of 'second', and moves its end from 2500 ms to 2000 + 5000 =
    // 7000 ms.
    dispatch(showNotification({ title: 'again', uid: 'a' }, 'medium'));
    expect(titles()).toEqual(['stays', 'again', 'second']);
    // Now at 4500 ms: 'second' has had its 2500 ms, 'again' has as much left.
    vi.advanceTimersByTime(2500);
    expect(titles()).toEqual(['stays', 'again']);
    vi.advanceTimersByTime(2500);
    expect(titles()).toEqual(['stays']);
});

test('no timer of a cleared notice hides a later one of the same name', () => {
    dispatch(showNotification({ title: 'old', uid: 'a' }, 'short'));
    vi.advanceTimersByTime(2000);
    dispatch(clearNotifications());
    dispatch(showNotification({ title: 'new', uid: 'a' }, 'short'));
    // Now at 4000 ms: a timer left over from 'old' would have fired at 2500, while that of 'new'
    // is due at 4500.
    vi.advanceTimersByTime(2000);
    expect(titles()).toEqual(['new']);
});

test('people who join together share a notice, and a crowd goes unannounced', () => {
    join('Anna');
    expect(titles()).toEqual(['notify.connectedOneMember']);
    join('Ben');
    expect(titles()).toEqual(['notify.connectedTwoMembers']);
    join('Chen');
    expect(titles()).toEqual(['notify.connectedThreePlusMembers']);
    // Outlasts the 2500 ms of a short notice, so the guests do not add to these three names.
    vi.advanceTimersByTime(3000);
    for (let i = 0; i < 40; i++) {
        join(`Guest ${i}`);
    }
    // Removes the notice of the guests who came before the count reached 30.
    vi.advanceTimersByTime(3000);
    join('Dora');
    expect(titles()).toEqual([]);
});

test('becoming a moderator is told once', () => {
    dispatch({ type: 'PARTICIPANT_JOINED', participant: { id: 'me', local: true, role: 'none' } });
    dispatch({ type: 'PARTICIPANT_UPDATED', participant: { id: 'me', role: 'moderator' } });
    // The stored role is moderator by now, so announceUpdate sees no change.
    dispatch({ type: 'PARTICIPANT_UPDATED', participant: { id: 'me', role: 'moderator' } });
    expect(titles()).toEqual(['notify.moderator']);
});

test('whoever leaves is announced, and nobody who drops out because the meeting is over', async () => {
    const client = await playDeployment();
    const shown = () => client.getState()['features/notifications'].notifications.map(({ props }) => props.titleKey);

    await client.open('daily');
    const ben = await client.enter('daily', 'Ben');

    await client.enter('daily', 'Chen');
    await client.settle(3000);
    ben.leave();
    await client.settle();
    expect(shown()).toEqual(['notify.leftOneMember']);
    // Ben's notice has to go first: Chen is still in the meeting when it is left, and a notice
    // about Chen would then show up in the list.
    await client.settle(3000);
    client.dispatch(appNavigate());
    await client.settle();
    expect(shown()).toEqual([]);
});
