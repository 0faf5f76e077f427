/*
 * Plays the lobby through from both sides against a simulated deployment. The client under test
 * runs the app's store, while others such as Dora or Ben enter through the deployment and act by
 * calls on their own connection. Whoever enters a room first moderates it, so the order of enter
 * and open decides whether the client waits or answers. Actions and messages need a settle before
 * their effects are checked, and the checks compare the store with what the simulated room holds.
 */
import { events } from 'lib-virel-meet';
import { expect, test, vi } from 'vitest';

import { playDeployment } from '../base/conference/testing/playDeployment';
import { moveToRoom } from '../breakout-rooms/actions';
import { setIsPollsTabFocused } from '../chat/actions';
import { handleLobbyChatInitialized } from '../chat/lobby';
import { answerNotification } from '../notifications/actions';
import { LOBBY_NOTIFICATION_ID } from '../notifications/constants';
import { getStandingText } from '../overlay/functions';
import { setKnockingParticipantApproval, startKnocking } from './actions';

const { LOBBY_USER_JOINED } = events.conference;
const rooms = { daily: { lobby: true } };

// Both rows share one course and differ in the answer: approved picks the method Dora calls and
// the expected outcome. Let in, the room holds two names and no dialog is open; sent away, it
// holds Dora alone and a dialog tells of the refusal.
test.each([
    ['let in', true],
    ['sent away', false]
])('who knocks at a lobby waits there until %s', async (_, approved) => {
    const client = await playDeployment({ rooms });
    const dora = await client.enter('daily', 'Dora');
    const knocking: string[] = [];

    // Registered before the client knocks, since the id that Dora answers with comes from this
    // event.
    dora.on(LOBBY_USER_JOINED, id => knocking.push(id));
    await client.open('daily');
    // Opening the room leads to the lobby but doesn't knock: that takes the dispatch below.
    expect(client.getState()['features/lobby']).toMatchObject({ knocking: false, lobbyVisible: true });
    client.dispatch(startKnocking());
    await client.settle(1000);
    expect(client.getState()['features/lobby'].knocking).toBe(true);
    expect(client.getState()['features/base/dialog'].component).toBeUndefined();

    dora[approved ? 'lobbyApproveAccess' : 'lobbyDenyAccess'](knocking[0]);
    await client.settle(1000);
    // Either answer ends the waiting, so these two flags are the same for both rows.
    expect(client.getState()['features/lobby']).toMatchObject({ knocking: false, lobbyVisible: false });
    expect(client.names('daily')).toHaveLength(approved ? 2 : 1);
    expect(client.getState()['features/base/conference'].membersOnly).toBeUndefined();
    expect(client.getState()['features/base/dialog'].componentProps).toEqual(
        approved ? undefined : expect.objectContaining({ contentKey: 'lobby.joinRejectedMessage' })
    );
});

// With the prejoin page off, the size of the window alone makes the difference between the two
// visits to the room.
test('a small window asks to be let in by itself, and tells how that stands', async () => {
    const client = await playDeployment({ config: { prejoinConfig: { enabled: false } }, rooms });

    await client.enter('daily', 'Dora');
    await client.open('daily');
    expect(client.getState()['features/lobby'].knocking).toBe(false);
    // Shrinking the window after the refusal doesn't knock in hindsight; the text still names the
    // knock as the next step.
    client.dispatch({ type: 'SET_REDUCED_UI', reducedUI: true });
    expect(getStandingText(client.getState())).toBe('lobby.knockButton');

    // A detour through another room makes the second visit a new attempt. This time the window is
    // small before the refusal arrives, so the knock follows by itself.
    await client.open('other');
    await client.open('daily');
    expect(client.getState()['features/lobby'].knocking).toBe(true);
    expect(getStandingText(client.getState())).toBe('lobby.joiningMessage');
});

// Follows the wish to be let in through three stages: not yet expressed, expressed, and answered.
// A reconnection may repeat the knock in the second stage alone.
test('who waits still asks after a lost line, but not after an answer', async () => {
    const client = await playDeployment({ config: { prejoinConfig: { enabled: false } }, rooms });
    // Read from the simulated room and not from the client's store, so it shows whether a knock
    // has really arrived there.
    const getWaiting = () => client.room('daily')!.lobby.list();
    const comeBack = async () => {
        client.transport.setDown(true);
        await client.settle(30_000);
        client.transport.setDown(false);
        await client.settle(35_000);
    };

    await client.enter('daily', 'Dora');
    await client.open('daily');
    // The line is lost before any knock, so coming back must leave the waiting list empty.
    await comeBack();
    expect(getWaiting()).toHaveLength(0);
    client.dispatch(startKnocking());
    await comeBack();
    expect(client.getState()['features/lobby']).toMatchObject({ knocking: true, lobbyVisible: true });

    // A refusal ends the wish: opening the room again shows the lobby, but nobody knocks until the
    // user asks.
    client.room('daily')!.lobby.deny(getWaiting().at(-1)!.id);
    await client.settle();
    await client.open('daily');
    expect(client.getState()['features/lobby']).toMatchObject({ knocking: false, lobbyVisible: true });
});

test('who could not ask to be let in may ask again', async () => {
    const client = await playDeployment({ rooms });

    await client.enter('daily', 'Dora');
    await client.open('daily');
    // The conference that was refused is the one startKnocking uses to join the lobby, so that is
    // where the failure has to be planted.
    const { membersOnly } = client.getState()['features/base/conference'];

    vi.spyOn(membersOnly!, 'joinLobby').mockRejectedValueOnce(new Error('No line'));
    client.dispatch(startKnocking());
    // Checked without a settle: knocking is set at once, before the rejected promise is handled.
    // After the settle it is false again, which brings the knock button back, and a dialog tells
    // of the failure.
    expect(client.getState()['features/lobby'].knocking).toBe(true);
    await client.settle();
    expect(client.getState()['features/lobby'].knocking).toBe(false);
    expect(client.getState()['features/base/dialog'].component).toBe('MessageDialog');
});

test('who knocks when the lobby has just been closed comes in', async () => {
    const client = await playDeployment({ rooms });

    await client.enter('daily', 'Dora');
    await client.open('daily');
    // No settle follows, so the client knocks while its own state still says that there is a
    // lobby.
    client.room('daily')!.lobby.setEnabled(false);
    client.dispatch(startKnocking());
    await client.settle();
    expect(client.names('daily')).toHaveLength(2);
    expect(client.getState()['features/lobby'].lobbyVisible).toBe(false);
});

// Here the client opens the room first and therefore moderates. One notice is followed while the
// list behind it grows and shrinks: its wording and actions must fit whoever waits at that moment.
test('a moderator lets people in from the notice', async () => {
    const client = await playDeployment({ rooms });
    const notice = () =>
        client.getState()['features/notifications'].notifications.find(({ uid }) => uid === LOBBY_NOTIFICATION_ID)
            ?.props;

    // One after another, with a settle for each, so that the waiting list has the order of the
    // names.
    const knock = async (...names: string[]) => {
        for (const name of names) {
            const waiting = await client.enter('daily', name);

            waiting.joinLobby(name);
            await client.settle();
        }
    };

    await client.open('daily');
    // The second name carries a right-to-left override and a line break. The notice has to show it
    // as plain Chen further down.
    await knock('Ben', '\u202EChen\n');
    // With two waiting the notice gives their number; once Ben is let in, the one left is called
    // by name.
    expect(notice()).toMatchObject({ titleArguments: { waitingParticipants: 2 } });
    expect(client.getState()['features/base/sounds'].KNOCKING_PARTICIPANT_SOUND).toBeDefined();

    const [{ id }] = client.getState()['features/lobby'].knockingParticipants;

    // Ben is let in on the conference directly, not through the notice, which must follow all the
    // same.
    client.getState()['features/base/conference'].conference?.lobbyApproveAccess(id);
    await client.settle();
    expect(notice()).toMatchObject({ title: 'Chen' });
    // The first action admits. The room then holds three: the client, Ben and Chen.
    client.dispatch(answerNotification(LOBBY_NOTIFICATION_ID, notice()!.actions![0]));
    await client.settle();
    expect(notice()).toBeUndefined();
    expect(client.names('daily')).toHaveLength(3);

    await knock('Emil');
    // Puts the polls tab in front, so the check below proves that the second action brings the
    // chat forward.
    client.dispatch(setIsPollsTabFocused(true));
    client.dispatch(answerNotification(LOBBY_NOTIFICATION_ID, notice()!.actions![1]));
    await client.settle();
    expect(client.getState()['features/chat'].isPollsTabFocused).toBe(false);
    // The moderator can come back to the chat.
    expect(notice()!.actions![1].labelKey).toBe('lobby.chat');
    // With the chat on offer the third action rejects: the notice goes, and the room still holds
    // three.
    client.dispatch(answerNotification(LOBBY_NOTIFICATION_ID, notice()!.actions![2]));
    await client.settle();
    expect(notice()).toBeUndefined();
    expect(client.names('daily')).toHaveLength(3);

    // Dora is still waiting when the client moves on. Neither she nor the lobby mode may be
    // carried into the next room.
    await knock('Dora');
    await client.open('other');
    expect(client.getState()['features/lobby']).toMatchObject({ knockingParticipants: [], lobbyEnabled: false });
});

// Ben knocks before the move and Chen after it, so both a request carried along and a new one are
// covered.
test('a moderator in a breakout room hears who knocks, and lets them into the main one', async () => {
    const client = await playDeployment({ rooms });
    const asked = () => client.getState()['features/notifications'].notifications.flatMap(({ props }) => props.title);

    await client.open('daily');
    const [ben, chen] = [await client.enter('daily', 'Ben'), await client.enter('daily', 'Chen')];

    ben.joinLobby('Ben');
    client.room('daily')!.breakout.create('Quiet corner');
    await client.settle();
    // The main room comes first in the list, the breakout room just created second.
    const side = client.rooms()[1];

    client.dispatch(moveToRoom(side.jid));
    await client.settle(1000);
    expect(client.names(side.jid)).toHaveLength(1);
    expect(asked()).toContain('Ben');
    // Leaving has to be noticed from the breakout room too, or the notice would go on asking for
    // Ben.
    await Promise.all([ben.leave(), client.settle()]);
    expect(asked()).not.toContain('Ben');

    chen.joinLobby('Chen');
    await client.settle();
    expect(asked()).toContain('Chen');
    client.dispatch(setKnockingParticipantApproval(chen.myLobbyUserId()!, true));
    await client.settle();
    // Chen is alone there because the client stays in the breakout room. Being the only one in the
    // main room doesn't make him a moderator, as the role below shows.
    expect(client.names('daily')).toEqual(['Chen']);
    expect(asked()).not.toContain('Chen');
    expect(client.rooms()[0].people[0].role).toBe('participant');
});

// Both send the same message, so the role of the sender is the one thing that differs: Dora came
// first and moderates, Emil came later.
test('only moderators can have done what is told about the lobby', async () => {
    const client = await playDeployment();
    const told = () => client.getState()['features/notifications'].notifications.map(({ props }) => props.titleKey);

    const dora = await client.enter('daily', 'Dora');

    await client.open('daily');
    const emil = await client.enter('daily', 'Emil');

    emil.sendMessage({ type: 'lobby-notify', event: 'LOBBY-ENABLED', value: false });
    await client.settle();
    expect(told()).not.toContain('lobby.notificationTitle');
    dora.sendMessage({ type: 'lobby-notify', event: 'LOBBY-ENABLED', value: false });
    await client.settle();
    expect(told()).toContain('lobby.notificationTitle');
});

test('who waits has no say in the talks of moderators', async () => {
    const client = await playDeployment({ rooms });
    const waiting = () => client.getState()['features/lobby'].knockingParticipants;

    await client.open('daily');
    const chen = await client.enter('daily', 'Chen');
    const ben = await client.enter('daily', 'Ben');

    await Promise.all([chen.joinLobby('Chen'), ben.joinLobby('Ben'), client.settle()]);
    // The client opens a chat with Ben, which ties him to the client's own id in the lobby.
    client.dispatch(handleLobbyChatInitialized(ben.myLobbyUserId()!));
    await client.settle();
    const moderator = client.getState()['features/base/conference'].conference?.myLobbyUserId();
    const attendee = waiting().find(({ name }) => name === 'Ben');

    expect(attendee?.chattingWithModerator).toBe(moderator);
    // Chen, who waits himself, first claims that the moderator has left and then poses as the
    // moderator of Ben's chat. Ben's entry must come through both unchanged.
    chen.sendLobbyMessage({ type: 'MODERATOR_IN_CHAT_WITH_LEFT', moderatorId: moderator });
    chen.sendLobbyMessage({ type: 'LOBBY_CHAT_INITIALIZED', attendee, moderator: { id: chen.myLobbyUserId() } });
    await client.settle();
    expect(waiting()).toContainEqual(attendee);

    const heard: unknown[] = [];

    // Added only now, so what is heard stems from the client's leaving: one message that frees Ben
    // from the chat.
    ben.addLobbyMessageListener(message => heard.push(message));
    await client.open('other');
    expect(heard).toEqual([{ type: 'MODERATOR_IN_CHAT_WITH_LEFT', moderatorId: moderator }]);
});
