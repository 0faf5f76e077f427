/*
 * Plays meetings through the whole client and checks who is muted, who may unmute and which
 * notices appear. Each test starts its own deployment, in which other people enter rooms and act
 * as moderators, or the client itself moderates. What they do reaches the client only as time
 * passes, so nearly every step is followed by settle before the state is read. The cases cover
 * leave given and taken back, joining without audio, rejoining, breakout rooms and muting
 * everybody.
 */
import VirelMeetJS, { errors } from 'lib-virel-meet';
import { expect, test } from 'vitest';

import { playDeployment } from '../base/conference/testing/playDeployment';
import { setAudioMuted } from '../base/media/actions';
import { isAudioMuted } from '../base/media/functions';
import { moveToRoom } from '../breakout-rooms/actions';
import { getBreakoutRooms } from '../breakout-rooms/functions';
import { reloadNow } from '../meeting-entry/actions';
import { muteAllParticipants } from '../video-menu/actions';
import { approveParticipant, muteLocal, requestModeration } from './actions';
import { ASKED_TO_UNMUTE_NOTIFICATION_ID, AUDIO_MODERATION_NOTIFICATION_ID } from './constants';

test('who is muted speaks again when a moderator lets them, and not by a leave from before', async () => {
    const client = await playDeployment();
    const dora = await client.enter('daily', 'Dora');
    // A function, because there is no conference to ask for the id until the client has opened the
    // room.
    const own = () => client.getState()['features/base/conference'].conference!.myUserId();
    const notices = () => client.getState()['features/notifications'].notifications.map(({ uid }) => uid);
    // Mutes first, so that the answer depends on whether muteLocal was let through and not on a
    // microphone that was open anyway.
    const unmute = async () => {
        client.dispatch(setAudioMuted(true));
        await client.settle();
        client.dispatch(muteLocal(false, 'audio'));
        await client.settle();

        return !isAudioMuted(client.getState());
    };

    await client.open('daily');
    // This leave comes while nothing is moderated. Unmuting works, but the leave must not count
    // once moderation begins, which is why the same attempt fails further down.
    dora.avModerationApprove('audio', own());
    await client.settle();
    expect(await unmute()).toBe(true);

    dora.enableAVModeration('audio');
    await client.settle();
    expect(await unmute()).toBe(false);
    expect(notices()).toContain(AUDIO_MODERATION_NOTIFICATION_ID);

    client.dispatch(setAudioMuted(true));
    dora.avModerationApprove('audio', own());
    // The notice is still there after a minute because the microphone was muted when the leave
    // came, which makes it sticky.
    await client.settle(60_000);
    expect(notices()).toContain(ASKED_TO_UNMUTE_NOTIFICATION_ID);
    expect(await unmute()).toBe(true);
    // Its button was not pressed; the observer of isAudioMuted removed it on unmuting.
    expect(notices()).not.toContain(ASKED_TO_UNMUTE_NOTIFICATION_ID);

    // The next meeting has rules of its own.
    dora.avModerationReject('audio', own());
    await client.settle();
    expect(await unmute()).toBe(false);
    // The rejection belongs to the meeting just left, and joining another one clears it from the
    // store.
    await client.open('other');
    expect(await unmute()).toBe(true);
});

test.each(['comes', 'comes back'])(
    'no button would mute who %s by the link without audio, so nothing unmutes them',
    async how => {
        const client = await playDeployment();

        // The client has been in the room once and lost it, so opening the link below is its
        // second join.
        if (how === 'comes back') {
            await client.open('daily');
            client.room('daily')!.destroy({ name: errors.conference.CONFERENCE_RESTARTED });
            await client.settle();
        }
        const dora = await client.enter('daily', 'Dora');

        await client.open('daily#config.startSilent=true');
        const own = client.getState()['features/base/conference'].conference!.myUserId();

        expect(isAudioMuted(client.getState())).toBe(true);
        dora.avModerationApprove('audio', own);
        await client.settle();
        // An empty list also proves that the notice is there: without it the expression would be
        // undefined and the check would fail.
        expect(
            client
                .getState()
                ['features/notifications'].notifications.find(({ uid }) => uid === ASKED_TO_UNMUTE_NOTIFICATION_ID)
                ?.props.actions
        ).toEqual([]);
        // The missing button is not the only barrier, as the action behind it does not unmute them
        // either.
        client.dispatch(muteLocal(false, 'audio'));
        await client.settle();
        expect(isAudioMuted(client.getState())).toBe(true);
    }
);

test.each([
    ['who comes back and is silenced by moderation is told', true],
    ['who comes anew is not, having said nothing yet', false]
])('%s', async (_, isBack) => {
    const client = await playDeployment();
    const dora = await client.enter('daily', 'Dora');
    const join = async () => {
        await client.open('daily');
        await client.settle(1000);
    };

    if (isBack) {
        // This first visit is what makes the later join a return; the other row enters a meeting
        // that is already moderated.
        await join();
    }
    dora.enableAVModeration('audio');
    await client.settle();
    if (isBack) {
        // They have to be heard before the reload, since tellWhoIsSilenced leaves out whatever was
        // muted before the new join. The leave lets them unmute under moderation.
        dora.avModerationApprove('audio', client.getState()['features/base/conference'].conference!.myUserId());
        client.dispatch(muteLocal(false, 'audio'));
        await client.settle();
        expect(isAudioMuted(client.getState())).toBe(false);
        client.dispatch(reloadNow());
        await client.settle(1000);
    } else {
        await join();
    }
    expect(isAudioMuted(client.getState())).toBe(true);
    // Both rows end up muted, so only the notice tells them apart, and the row's flag is the
    // expected result itself.
    expect(
        client
            .getState()
            ['features/notifications'].notifications.some(({ uid }) => uid === AUDIO_MODERATION_NOTIFICATION_ID)
    ).toBe(isBack);
});

// In the main room the first row is not muted, the second is muted without leave, and the third is
// muted with leave. All of them unmute in the breakout room, so the second row shows that this
// does not carry over without leave, and the third that it does with it.
test.each([
    ['speaks on', 'who was heard there', false, false, false],
    ['is muted again', 'who was muted there', true, false, true],
    ['may speak, and nobody asks for it anew,', 'who has leave', true, true, false]
])('back from a breakout room %s %s', async (_, _who, wasMuted, hasLeave, isMuted) => {
    const client = await playDeployment();
    const dora = await client.enter('daily', 'Dora');
    // Without a room it leads back to the main one.
    const move = (room?: string) => Promise.all([client.dispatch(moveToRoom(room)), client.settle(1000)]);

    await client.open('daily');
    const own = client.getState()['features/base/conference'].conference!.myUserId();

    client.dispatch(setAudioMuted(wasMuted));
    // Newcomers would start with both devices muted, yet the camera is expected to be on in each
    // row: coming back is not treated as coming anew.
    dora.setStartMutedPolicy({ audio: true, video: true });
    dora.enableAVModeration('audio');
    dora.getBreakoutRooms().createBreakoutRoom('Quiet corner');
    await client.settle();
    if (hasLeave) {
        dora.avModerationApprove('audio', own);
        await client.settle();
    }
    await move(Object.values(getBreakoutRooms(client.getState())).find(room => !room.isMainRoom)?.id);
    client.dispatch(setAudioMuted(false));
    await client.settle();
    await move();

    // What the room holds for this participant is compared too, since the client's own state could
    // differ from what the others receive.
    const sources = Object.values(client.room('daily')!.get(own).sources);
    const { notifications } = client.getState()['features/notifications'];

    expect(isAudioMuted(client.getState())).toBe(isMuted);
    expect(
        sources
            .filter(({ muted }) => !muted)
            .map(({ type }) => type)
            .sort()
    ).toEqual(isMuted ? ['video'] : ['audio', 'video']);
    // In the row with leave, unmuting in the breakout room removed the first request. One found
    // here would have been raised by the return, for a leave that was given before.
    expect(notifications.map(({ uid }) => uid)).not.toContain(ASKED_TO_UNMUTE_NOTIFICATION_ID);
});

test('a moderator mutes everybody but one, and only that one may still unmute', async () => {
    const client = await playDeployment();

    await client.open('daily');
    const room = client.room('daily')!;
    const people = [await client.enter('daily', 'Ben'), await client.enter('daily', 'Chen')];
    const [ben, chen] = people.map(person => person.myUserId());
    // Describes each source as one text: "+audio" is on and may be unmuted, "-audio, locked" is
    // muted and has to stay so.
    const devicesOf = (id: string) =>
        Object.values(room.get(id).sources).map(
            ({ muted, type }) => `${muted ? '-' : '+'}${type}${room.mayUnmute(room.get(id), type) ? '' : ', locked'}`
        );

    for (const person of people) {
        for (const track of await VirelMeetJS.createLocalTracks({ devices: ['audio', 'video'] })) {
            person.addTrack(track);
        }
    }
    client.dispatch(requestModeration('audio', true));
    client.dispatch(requestModeration('video', true));
    await client.settle();
    // Both get leave for audio and video, so that a lock seen later can only come from the muting.
    client.dispatch(approveParticipant(ben));
    client.dispatch(approveParticipant(chen));
    await client.settle();
    expect(devicesOf(chen)).toEqual(['+audio', '+video']);

    // The list names who is spared. Chen loses the leave for audio with this step and keeps the
    // one for video until the next.
    client.dispatch(muteAllParticipants([ben], 'audio'));
    await client.settle();
    expect(devicesOf(chen)).toEqual(['-audio, locked', '+video']);
    client.dispatch(muteAllParticipants([ben], 'video'));
    await client.settle();
    expect(devicesOf(chen)).toEqual(['-audio, locked', '-video, locked']);
    expect(devicesOf(ben)).toEqual(['+audio', '+video']);
});
