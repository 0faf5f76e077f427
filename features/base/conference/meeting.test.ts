/*
 * Plays meetings from entry to end against a deployment that each test gets from `playDeployment`,
 * with rooms, their settings and other participants. A test dispatches actions or lets a room act,
 * gives pending work its time with `settle`, and then reads the client's state or the rooms
 * themselves. Where two steps follow each other without `settle`, that is mostly the point: the
 * second meets the first unfinished. The helpers below reduce the state to short values, so that
 * one comparison also shows what must not be there. The table at the end runs one scenario over
 * many ways to be refused.
 */
import { errors } from 'lib-virel-meet';
import type { RoomSettings } from 'lib-virel-meet/room';
import { describe, expect, test } from 'vitest';

import type { DisplayNamePromptProps } from '../../display-name/types';
import { appNavigate, reloadNow } from '../../meeting-entry/actions';
import { appWillUnmount } from '../app/actions';
import type { MessageDialogProps } from '../dialog/types';
import type { RootState } from '../redux/types';
import { updateSettings } from '../settings/actions';
import { setPassword, setSubject } from './actions';
import { getConferenceName, getCurrentConference } from './functions';
import { redirect } from './redirect';
import { playDeployment } from './testing/playDeployment';

/** Where the state holds a conference. */
const held = (state: RootState) =>
    (['authRequired', 'conference', 'joining', 'leaving', 'membersOnly', 'passwordRequired'] as const).filter(
        field => state['features/base/conference'][field]
    );
const dialog = (state: RootState) => state['features/base/dialog'].component;
/**
 * One text per notice, such as 'dialog.lockTitle | dialog.lockMessage'. A description key wins
 * over a ready description; with neither, nothing follows the bar.
 */
const notices = (state: RootState) =>
    state['features/notifications'].notifications.map(({ props }) =>
        [props.titleKey, props.descriptionKey ?? props.description].join(' | ')
    );

test('a meeting is entered, shared, renamed and left', async () => {
    const client = await playDeployment();

    client.dispatch(updateSettings({ displayName: 'Anna' }));
    await client.open('weekly-talk');
    expect(held(client.getState())).toEqual(['conference']);
    // No subject is set yet, so the name is made from the room's: 'weekly-talk' reads 'Weekly
    // Talk'. The subject 'Plans' takes its place further down.
    expect(getConferenceName(client.getState())).toBe('Weekly Talk');
    expect(client.names('weekly-talk')).toEqual(['Anna']);

    const ben = await client.enter('weekly-talk', 'Ben');
    const remote = [...client.getState()['features/base/participants'].remote.values()];

    expect(remote.map(({ name, role }) => [name, role])).toEqual([['Ben', 'participant']]);

    client.dispatch(setSubject('Plans'));
    client.dispatch(updateSettings({ displayName: 'Anna L.' }));
    await client.settle();
    expect(getConferenceName(client.getState())).toBe('Plans');
    // Read from Ben's side, since the new name has to reach the others and not just the own state.
    // His list holds the others without himself.
    expect(ben.getParticipants().map(user => user.getDisplayName())).toEqual(['Anna L.']);

    client.dispatch(appNavigate());
    // Checked before `settle`: the conference stops being the current one at once, while leaving
    // it takes longer. The empty list after `settle` shows that `leaving` is cleared too.
    expect(getCurrentConference(client.getState())).toBeUndefined();
    await client.settle();
    expect(held(client.getState())).toEqual([]);
    expect(client.getState()['features/base/connection'].connection).toBeUndefined();
    expect(client.names('weekly-talk')).toEqual(['Ben']);

    await client.open('other');
    // Not 'Plans': the subject of the last meeting must not follow the user into the next one.
    expect(getConferenceName(client.getState())).toBe('Other');
});

test('a meeting that is slow to be left does not disturb the next one', async () => {
    const client = await playDeployment({ rooms: { second: { loginRequired: true } } });

    await client.open('first');

    const first = getCurrentConference(client.getState())!;
    // Bound, because the replacement below calls it as a plain function, and it would lose its
    // `this` otherwise.
    const leave = first.leave.bind(first);

    // Holds back the real leaving for 3000 ms, so that the first conference is still there when
    // the second is opened.
    first.leave = async reason => {
        await new Promise(resolve => setTimeout(resolve, 3000));
        await leave(reason);
    };
    await client.open('second');
    client.room('first')?.destroy();
    // Longer than the 3000 ms above, so that the late leaving falls into the test. Less would
    // check the state before it could be disturbed.
    await client.settle(5000);
    expect(client.room('first')).toBeUndefined();
    // Both the dialog and its timer belong to the second room, which wants a login. The end of the
    // first one must clear neither.
    expect(dialog(client.getState())).toBe('WaitForOwnerDialog');
    expect(client.getState()['features/authentication'].waitForOwnerTimeoutID).toBeDefined();
});

test('whoever hangs up just as the meeting ends is told nothing of its end', async () => {
    const client = await playDeployment();

    await client.open('daily');
    client.dispatch(appNavigate());
    // No `settle` before this line: the room ends while the user is still leaving. With a pause
    // there would be nobody left to be told.
    client.room('daily')?.destroy();
    await client.settle(1000);
    expect(dialog(client.getState())).toBeUndefined();
});

test('a host that takes the client away ends its meeting', async () => {
    const client = await playDeployment();

    await client.open('daily');
    // The middleware disconnects on this action first, then passes it on, and lets go of the local
    // tracks last. The two checks below cover both ends of that.
    client.dispatch(appWillUnmount({ props: {} }));
    await client.settle();
    // Undefined and not an empty list: the room is gone together with its one participant.
    expect(client.names('daily')).toBeUndefined();
    expect(client.getState()['features/base/tracks']).toEqual([]);
});

test('a locked room is entered with its password, after a wrong one too', async () => {
    const client = await playDeployment({ rooms: { safe: { password: 'sesame' } } });
    // Looks up the waiting conference at each call, so that the second answer goes to whichever
    // one asks by then.
    const answer = async (password: string) => {
        const { passwordRequired } = client.getState()['features/base/conference'];

        client.dispatch(setPassword(passwordRequired, passwordRequired?.join, password));
        await client.settle(1000);
    };

    await client.open('safe');
    expect(dialog(client.getState())).toBe('RoomLockPrompt');
    // The first prompt must not speak of a wrong password, as none has been tried. After 'wrong'
    // the same prompt comes with `wasRefused: true`.
    expect(client.getState()['features/base/dialog'].componentProps).toMatchObject({ wasRefused: false });
    await answer('wrong');
    expect(held(client.getState())).toEqual(['passwordRequired']);
    expect(client.getState()['features/base/dialog'].componentProps).toMatchObject({ wasRefused: true });
    await answer('sesame');
    expect(held(client.getState())).toEqual(['conference']);
});

test('a password stays with its room, however late the room answers', async () => {
    const { dispatch, enter, getState, open, settle } = await playDeployment({
        rooms: { closed: { lobby: true }, next: { password: 'other' } }
    });
    const state = () => getState()['features/base/conference'];

    await enter('closed', 'Ben');
    await open('closed');
    // The password is given to a room with a lobby, and the user hangs up before it can answer.
    // The 3000 ms then leave room for the late answer.
    dispatch(setPassword(state().membersOnly, state().membersOnly?.join, 'sesame'));
    dispatch(appNavigate());
    await settle(3000);
    await open('next');
    expect(state().passwordRequired).toBeDefined();
    // Had 'sesame' been kept and tried on this room, whose password is 'other', the prompt would
    // show a refusal.
    expect(getState()['features/base/dialog'].componentProps).toMatchObject({ wasRefused: false });

    await open('open');
    const { conference } = state();

    // The same with locking: the room takes 'secret' when the user is already on the way out, and
    // the state must not keep it.
    dispatch(setPassword(conference, conference?.lock, 'secret'));
    dispatch(appNavigate());
    await settle(3000);
    expect(state()).not.toHaveProperty('password');
});

test('a room that refuses to be locked is not shown as locked', async () => {
    const client = await playDeployment();

    // Dora is there first, so the user comes second, like Ben in the first test, whose role is
    // 'participant'.
    await client.enter('daily', 'Dora');
    await client.open('daily');
    const { conference } = client.getState()['features/base/conference'];

    client.dispatch(setPassword(conference, conference?.lock, 'secret'));
    await client.settle();
    // Other notices may stand beside this one, hence `toContain`.
    expect(notices(client.getState())).toContain('dialog.lockTitle | dialog.lockMessage');
    expect(client.getState()['features/base/conference'].locked).toBeUndefined();
});

test('whoever has no name is asked for one where that is needed', async () => {
    const client = await playDeployment({ rooms: { daily: { displayNameRequired: true } } });

    client.dispatch(updateSettings({ displayName: '' }));
    await client.open('daily');
    await client.settle(1000);

    const { component, componentProps } = client.getState()['features/base/dialog'];

    expect(component).toBe('DisplayNamePrompt');
    client.dispatch(updateSettings({ displayName: 'Anna' }));
    // Stands in for the user's click. The name is dispatched before it, since the callback goes on
    // with the entry that failed for lack of one.
    (componentProps as DisplayNamePromptProps).onPostSubmit?.();
    await client.settle();
    expect(client.names('daily')).toEqual(['Anna']);
});

test.each([
    ['by whom', 'Dora', false],
    ['so, also when it was done from another room,', 'Fellow Virelster', true]
])('whoever is removed reads %s and leaves with that', async (_, participantDisplayName, isElsewhere) => {
    const client = await playDeployment();
    const host = await client.enter('daily', 'Dora');

    await client.open('daily');
    // The id 'elsewhere' belongs to nobody in this room, so no name can be found for it and the
    // text falls back to 'Fellow Virelster'. Dora's own id gives 'Dora'.
    client
        .room('daily')!
        .remove(client.getState()['features/base/participants'].local!.id, isElsewhere ? 'elsewhere' : host.myUserId());
    await client.settle(1000);

    const { component, componentProps } = client.getState()['features/base/dialog'];
    const { contentKey, onSubmit } = componentProps as MessageDialogProps;

    expect(component).toBe('MessageDialog');
    expect(contentKey).toEqual({ key: 'dialog.kickTitle', params: { participantDisplayName } });
    // The conference is let go of while the dialog is still open, but the room stays set until the
    // user confirms.
    expect(held(client.getState())).toEqual([]);
    onSubmit?.(undefined);
    await client.settle();
    expect(client.getState()['features/base/conference'].room).toBeUndefined();
});

test('a short break of the line is bridged, after a long one the meeting can be loaded again', async () => {
    const client = await playDeployment();

    await client.open('daily');
    const first = getCurrentConference(client.getState());

    client.transport.setDown(true);
    await client.settle(2000);
    client.transport.setDown(false);
    await client.settle(5000);
    // Compares the object itself: a meeting that was loaded again would also be held, but as
    // another conference.
    expect(getCurrentConference(client.getState())).toBe(first);

    client.transport.setDown(true);
    await client.settle(60000);
    expect(held(client.getState())).toEqual([]);
    expect(dialog(client.getState())).toBe('PageReloadDialog');

    client.transport.setDown(false);
    // The line has to be up before this, or the reload would meet the same break again.
    client.dispatch(reloadNow());
    await client.settle(1000);
    expect(held(client.getState())).toEqual(['conference']);
    expect(dialog(client.getState())).toBeUndefined();
});

test('a restart by the server reloads the meeting where that is wanted', async () => {
    const client = await playDeployment({ config: { enableForcedReload: true } });

    await client.open('daily');
    const first = getCurrentConference(client.getState());

    client.room('daily')?.destroy({ name: errors.conference.CONFERENCE_RESTARTED, params: [] });
    await client.settle(1000);
    expect(held(client.getState())).toEqual(['conference']);
    // Being in a conference is not enough here, as the old one would pass for that too.
    expect(getCurrentConference(client.getState())).not.toBe(first);

    const told = 'dialog.sessionRestarted | Restart initiated because of a bridge failure';

    expect(notices(client.getState())).toEqual([told]);
    // The notice outlives the reload, since it explains it, but it goes when another meeting is
    // opened.
    await client.open('other');
    expect(notices(client.getState())).not.toContain(told);
});

test('a visitor who finds the meeting full is back in the main room, without another offer', async () => {
    const client = await playDeployment({ config: { hosts: { domain: 'meet.test', muc: 'conference.meet.test' } } });

    await client.open('daily');
    // Both start together, so that time moves on while the redirect is still under way.
    await Promise.all([client.dispatch(redirect('v1', 'focus')), client.settle(1000)]);
    expect(client.room('daily@conference.meet.test')).toBeUndefined();
    expect(client.getState()['features/visitors'].iAmVisitor).toBe(true);

    // The main room is gone with its one participant, so the first in the list is the one being
    // visited.
    const [visited] = client.rooms();

    visited.destroy({ name: errors.conference.CONFERENCE_MAX_USERS, params: [] });
    await client.settle(1000);
    // The whole list is compared: the user is back in the main room, and no visited room is left
    // over.
    expect(client.rooms().map(({ jid }) => jid)).toEqual(['daily@conference.meet.test']);
    expect(held(client.getState())).toEqual(['conference']);
    expect(dialog(client.getState())).toBeUndefined();
});

test('the server may mute newcomers, and never unmutes them', async () => {
    const client = await playDeployment({ rooms: { daily: { startVideoMuted: 0 } } });

    // Audio is muted by the address and video by the room's setting. The room says nothing about
    // audio, and that must not undo the user's own choice.
    await client.open('daily#config.startWithAudioMuted=true');
    const { audio, video } = client.getState()['features/base/media'];

    expect([audio.muted, Boolean(video.muted)]).toEqual([true, true]);
});

test('moderators see what another one wants of newcomers, also who comes later', async () => {
    const client = await playDeployment();
    const ben = await client.enter('talk', 'Ben');
    const policy = () => {
        const { startAudioMutedPolicy, startVideoMutedPolicy } = client.getState()['features/base/conference'];

        return [startAudioMutedPolicy, startVideoMutedPolicy];
    };

    // Set before the user enters, so the policy has to come with the entry. The second one arrives
    // during the meeting; both ways must end in the same two fields.
    ben.setStartMutedPolicy({ audio: true, video: false });
    await client.settle();
    await client.open('talk');
    expect(policy()).toEqual([true, false]);
    ben.setStartMutedPolicy({ audio: true, video: true });
    await client.settle();
    expect(policy()).toEqual([true, true]);
});

describe('a refused conference', () => {
    const e = errors.conference;
    const refuse = (name: string, ...params: unknown[]): RoomSettings => ({ refusal: { name, message: '', params } });

    // A field left out is a claim as well: no conference held, no dialog, no text in it or no
    // notice is then expected.
    interface Case {
        settings: RoomSettings;
        config?: object;
        held?: string[];
        dialog?: string;
        /** What the dialog says. */
        says?: string;
        notice?: string;
    }

    /** The meeting is over: the user reads why and leaves. */
    const end = (says: string, settings: RoomSettings): Case => ({ dialog: 'MessageDialog', says, settings });
    /** The user may try again. */
    const offer = (says: string, settings: RoomSettings): Case => ({ dialog: 'ConfirmationDialog', says, settings });

    // Some rows differ in one detail. CONFERENCE_DESTROYED with 'nobody knows' ends without a
    // dialog, while 'The meeting has been terminated' brings one up. CONFERENCE_RESTARTED offers
    // another try, but with `enableForcedReload` it leads to the reload dialog and a notice.
    test.each<[string, Case]>([
        ['asks for a password', { settings: { password: 'x' }, held: ['passwordRequired'], dialog: 'RoomLockPrompt' }],
        [
            'waits for a moderator',
            { settings: { loginRequired: true }, held: ['authRequired'], dialog: 'WaitForOwnerDialog' }
        ],
        ['lets this user not in', end('lobby.joinRejectedTitle', refuse(e.CONFERENCE_ACCESS_DENIED))],
        ['is over', { settings: refuse(e.CONFERENCE_DESTROYED, 'nobody knows') }],
        [
            'was ended',
            end('dialog.sessTerminatedReason', refuse(e.CONFERENCE_DESTROYED, 'The meeting has been terminated'))
        ],
        ['restarts', offer('dialog.sessionRestarted', refuse(e.CONFERENCE_RESTARTED))],
        [
            'restarts, and is to be loaded again, but not at once',
            {
                config: { enableForcedReload: true },
                dialog: 'PageReloadDialog',
                notice: 'dialog.sessionRestarted | Restart initiated because of a bridge failure',
                settings: refuse(e.CONFERENCE_RESTARTED)
            }
        ],
        ['has a broken line', offer('dialog.connectErrorWithMsg', refuse(e.CONNECTION_ERROR, 'no route'))],
        ['has a broken line, who knows why', offer('dialog.connectError', refuse(e.CONNECTION_ERROR))],
        ['is full', end('dialog.maxUsersLimitReached', refuse(e.CONFERENCE_MAX_USERS))],
        ['is forbidden', { settings: refuse(e.NOT_ALLOWED_ERROR, 'no'), dialog: 'PageReloadDialog' }],
        ['finds no common media', { settings: refuse(e.OFFER_ANSWER_FAILED), dialog: 'PageReloadDialog' }]
    ])('%s', async (_, expected) => {
        const client = await playDeployment({ config: expected.config, rooms: { daily: expected.settings } });

        await client.open('daily');
        await client.settle(1000);

        const state = client.getState();
        // Dialogs name their text in either of two props, and without a dialog there are no props
        // at all.
        const { contentKey, descriptionKey }: any = state['features/base/dialog'].componentProps ?? {};
        const text = contentKey ?? descriptionKey;

        expect(held(state)).toEqual(expected.held ?? []);
        expect(dialog(state)).toBe(expected.dialog);
        // The text is a bare key or an object with a key and params; { key: 'dialog.kickTitle',
        // params } would count as 'dialog.kickTitle'.
        expect(text?.key ?? text).toBe(expected.says);
        expect(notices(state)).toEqual(expected.notice ? [expected.notice] : []);
        // The room stays set as long as a dialog is open, because the user has yet to answer it.
        // Without one, as in 'is over', it is already undefined.
        expect(state['features/base/conference'].room).toBe(expected.dialog && 'daily');
    });
});
