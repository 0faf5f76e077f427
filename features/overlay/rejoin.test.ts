/*
 * Plays a client against a transport held in memory and checks when a meeting comes back after its
 * line was lost, and when it must not. The tests share one course: open the room 'daily', cut the
 * line with setDown, let time pass with settle, restore the line or replace the backend, and read
 * the dialog and the conference from the store. The lengths of the waits carry the meaning, since
 * a short one shows a return at once and a long one a return by countdown. Two kinds of loss are
 * told apart: the same transport comes up again, or a new one knows nothing of the user.
 */
import { errors, setBackends } from 'lib-virel-meet';
import {
    createMemoryTransport,
    destroyReasons,
    type MemoryTransport,
    playParticipant,
    type Room,
    RoomService
} from 'lib-virel-meet/room';
import { Linking } from 'react-native';
import { expect, test, vi } from 'vitest';

import { appWillUnmount } from '../base/app/actions';
import { getConferenceState } from '../base/conference/functions';
import { playDeployment } from '../base/conference/testing/playDeployment';
import { openDialog } from '../base/dialog/actions';
import { setNetworkInfo } from '../base/net-info/actions';
import { getLocalParticipant } from '../base/participants/functions';
import type { Action } from '../base/redux/types';
import { appStateChanged } from '../mobile/background/actions';
import { getStandingText } from './functions';

const { CONFERENCE_DESTROYED, CONFERENCE_RESTARTED } = errors.conference;

test.each([
    ['by itself', 35_000, undefined],
    ['as soon as the network is there', 100, true]
])('a meeting whose line was lost comes back %s', async (_, time, isOnline) => {
    // In the first row the store goes on saying that the network is away, so the countdown alone
    // must bring the meeting back within 35,000. In the second the news of the network arrives and
    // 100 is enough, which no countdown of that length would explain.
    const client = await playDeployment();

    await client.open('daily');
    client.dispatch(setNetworkInfo({ isOnline: false }));
    client.transport.setDown(true);
    await client.settle(30_000);
    expect(client.getState()['features/base/dialog'].component).toBe('PageReloadDialog');

    client.transport.setDown(false);
    if (isOnline) {
        client.dispatch(setNetworkInfo({ isOnline }));
    }
    await client.settle(time);
    expect(getConferenceState(client.getState()).conference).toBeDefined();
    expect(client.getState()['features/base/dialog'].component).toBeUndefined();
});

test('a meeting that has forgotten the user is opened again at once if the phone was away, else after a countdown', async () => {
    const client = await playDeployment();
    // Rebound by each loss, because setDown has to act on the transport in use, and from the
    // second loss on that is no longer the one the client began with.
    let { transport }: { transport: MemoryTransport } = client;
    const loseLine = async (leave?: Action, comeBack?: Action) => {
        leave && client.dispatch(leave);
        transport.setDown(true);
        await client.settle(10_000);
        // A fresh RoomService has no rooms and no people, so the client can't resume its old place
        // and has to join anew. It is set before comeBack is dispatched, for that action may start
        // the new attempt at once.
        transport = createMemoryTransport(new RoomService());
        setBackends({ transport });
        comeBack && client.dispatch(comeBack);
        // Short of the countdown: if no dialog is there by now and the conference is joined, the
        // meeting was opened again without waiting.
        await client.settle(6000);

        return client.getState()['features/base/dialog'].component;
    };

    await client.open('daily');
    // Each pair is a way of being away and the matching return: first the network, then the app in
    // the background. Both must spare the user the countdown.
    for (const [leave, comeBack] of [
        [setNetworkInfo({ isOnline: false }), setNetworkInfo({ isOnline: true })],
        [appStateChanged('background'), appStateChanged('active')]
    ]) {
        expect(await loseLine(leave, comeBack)).toBeUndefined();
        expect(getConferenceState(client.getState()).conference?.isJoined()).toBe(true);
    }
    await client.settle(30_000);
    // With neither action nothing tells the client that the phone was away, so this loss leads to
    // the dialog, and the 35,000 that follow outlast its countdown.
    expect(await loseLine()).toBe('PageReloadDialog');
    await client.settle(35_000);
    expect(getConferenceState(client.getState()).conference?.isJoined()).toBe(true);
});

test('whoever finds the countdown on coming back to the app need not wait for its end', async () => {
    const client = await playDeployment();

    await client.open('daily');
    // The app is in the background before the line goes, and the line is up before the app is
    // active again. Becoming active is then the one thing that can explain a return within 1000.
    client.dispatch(appStateChanged('background'));
    client.transport.setDown(true);
    await client.settle(30_000);
    expect(client.getState()['features/base/dialog'].component).toBe('PageReloadDialog');
    client.transport.setDown(false);
    client.dispatch(appStateChanged('active'));
    await client.settle(1000);
    expect(getConferenceState(client.getState()).conference?.isJoined()).toBe(true);
});

test('whoever has to log in again is in no meeting until then, and comes back with the new login', async () => {
    // Stubbed so that the login address is recorded and not opened.
    const open = vi.spyOn(Linking, 'openURL').mockResolvedValue(true);
    const client = await playDeployment({ config: { tokenAuthUrl: 'https://login.test/?state={state}' } });
    const encode = (part: object) => Buffer.from(JSON.stringify(part)).toString('base64url');
    /** An address with a login for so many minutes. */
    const address = (minutes: number) =>
        `daily?jwt=${encode({ alg: 'none' })}.${encode({ exp: Date.now() / 1000 + minutes * 60 })}.x`;

    // The exp of a token counts seconds, hence the division of Date.now() by 1000; two minutes
    // give an exp 120 seconds from now.
    await client.open(address(2));
    client.dispatch(setNetworkInfo({ isOnline: false }));
    client.transport.setDown(true);
    await client.settle(10_000);
    setBackends({ transport: createMemoryTransport(new RoomService()) });
    client.dispatch(setNetworkInfo({ isOnline: true }));
    await client.settle(60_000);
    // Once, although 60,000 have passed: the login isn't asked for again while the dialog waits
    // for the user.
    expect(open).toHaveBeenCalledOnce();
    expect(client.getState()['features/base/dialog'].component).toBe('ConfirmationDialog');

    // The same room with a login for an hour, as if the user came back from the login page.
    // Joining must also take the dialog away.
    await client.open(address(60));
    await client.settle(1000);
    expect(getConferenceState(client.getState()).conference?.isJoined()).toBe(true);
    expect(client.getState()['features/base/dialog'].component).toBeUndefined();
});

test('a meeting comes back although another dialog hides the countdown, but not in a client that has ended', async () => {
    const client = await playDeployment();
    // Leaves with the countdown running and the line up again, so what follows depends only on
    // what the caller does next.
    const loseLine = async () => {
        client.transport.setDown(true);
        await client.settle(30_000);
        expect(client.getState()['features/base/dialog'].component).toBe('PageReloadDialog');
        client.transport.setDown(false);
    };

    await client.open('daily');
    await loseLine();
    // Takes the place of PageReloadDialog in the store. The return must therefore not hang on that
    // dialog being shown.
    client.dispatch(openDialog('MessageDialog', { contentKey: 'inviteDialog.alertText' }));
    await client.settle(35_000);
    expect(getConferenceState(client.getState()).conference?.isJoined()).toBe(true);

    await loseLine();
    // The wait is the same 35,000 that brought the meeting back above, so a countdown that
    // outlived the app would show here.
    client.dispatch(appWillUnmount(client.getState()['features/base/app'].app!));
    await client.settle(35_000);
    expect(getConferenceState(client.getState()).conference).toBeUndefined();
});

// Each row holds the end of the test's name, how the meeting ends for the user, and the dialog
// that must still be there after the line was lost and restored. Ben joins only to be named in the
// removal.
test.each<[string, (room: Room, id: string) => unknown, string]>([
    ['was removed', (room, id) => room.remove(id, playParticipant(room, { name: 'Ben' }).id), 'MessageDialog'],
    [
        'sees it end',
        room => room.destroy({ name: CONFERENCE_DESTROYED, params: [destroyReasons.ENDED] }),
        'MessageDialog'
    ],
    ['is asked whether to return', room => room.destroy({ name: CONFERENCE_RESTARTED }), 'ConfirmationDialog']
])('a lost line brings nobody back who %s', async (_, end, dialog) => {
    const client = await playDeployment();

    await client.open('daily');
    end(client.room('daily')!, getLocalParticipant(client.getState())!.id);
    // The end has to reach the client before the line is cut, or the test would be about a plain
    // loss.
    await client.settle();
    client.transport.setDown(true);
    await client.settle(30_000);
    client.transport.setDown(false);
    await client.settle(35_000);
    expect(client.getState()['features/base/dialog'].component).toBe(dialog);
    // Asks the rooms and not the client: nobody but Ben may be in one, so a rejoin behind the
    // dialog would be found too.
    expect(
        client
            .rooms()
            .flatMap(({ people }) => people)
            .filter(({ name }) => name !== 'Ben')
    ).toEqual([]);
});

test('a small window tells of a broken line, and of the end', async () => {
    const client = await playDeployment();
    const standing = () => getStandingText(client.getState());
    const notice = () =>
        client.getState()['features/notifications'].notifications.find(({ uid }) => uid === 'INTERRUPTED_NOTIFICATION');

    await client.open('daily');
    expect(standing()).toBeUndefined();
    // The wait of 2000 is far shorter than those that lead to the countdown, so the text and the
    // notice must come from the break itself.
    client.transport.setDown(true);
    await client.settle(2000);
    expect(standing()).toBe('dialog.conferenceDisconnectTitle');
    expect(notice()).toBeDefined();

    client.transport.setDown(false);
    await client.settle(5000);
    expect(standing()).toBeUndefined();
    expect(notice()).toBeUndefined();

    // The reason given in params decides the text: this one yields 'lobby.lobbyClosed' and not the
    // general title seen above. The local tracks must be gone as well.
    client.room('daily')?.destroy({ name: CONFERENCE_DESTROYED, params: ['Lobby room closed.'] });
    await client.settle(1000);
    expect(standing()).toBe('lobby.lobbyClosed');
    expect(client.getState()['features/base/tracks']).toEqual([]);
});
