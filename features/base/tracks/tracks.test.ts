/*
 * Plays whole meetings against a simulated deployment and compares three views of them: the
 * client's own tracks in its state, the tracks that another participant gets to know, and the
 * notices shown to the user. The tests dispatch what the app would dispatch, wait with settle, and
 * then compare. Where the timing of a device matters, createLocalTracks or a method of a track is
 * replaced, so that the test decides when a device opens or fails.
 */
import { errors, type VirelConference } from 'lib-virel-meet';
import { expect, test, vi } from 'vitest';

import { appNavigate, reloadNow } from '../../meeting-entry/actions';
import { appWillUnmount } from '../app/actions';
import { setAudioOnly } from '../audio-only/actions';
import { getCurrentConference } from '../conference/functions';
import { playDeployment } from '../conference/testing/playDeployment';
import VirelMeetJS from '../lib-virel-meet';
import { setAudioMuted, setVideoMuted, toggleCameraFacingMode } from '../media/actions';
import { VIDEO_MUTISM_AUTHORITY } from '../media/constants';
import { getLocalParticipant, getLocalScreenShareParticipant, getRemoteParticipants } from '../participants/functions';
import { toggleScreensharing } from './actions';
import { getLocalAudioTrack, getLocalVirelDesktopTrack, getLocalVirelVideoTrack } from './functions';

/**
 * These are bits of one number, and video.muted can hold several at once. So toBe(USER) also says
 * that no other reason is left, while "& SCREEN_SHARE" asks about that one bit.
 */
const { SCREEN_SHARE, USER } = VIDEO_MUTISM_AUTHORITY;

type Client = Awaited<ReturnType<typeof playDeployment>>;

/** What the client records of its own tracks: "+" for live, "-" for muted. */
const own = (client: Client) =>
    client
        .getState()
        ['features/base/tracks'].filter(({ local }) => local)
        .map(({ mediaType, muted }) => `${muted ? '-' : '+'}${mediaType}`)
        .sort();

/** The same as somebody else in the room gets to know it. */
const heard = (other: VirelConference) =>
    other
        .getParticipants()
        .flatMap(user => user.getTracks())
        .map(
            track =>
                `${track.isMuted() ? '-' : '+'}${track.getVideoType() === 'desktop' ? 'screenshare' : track.getType()}`
        )
        .sort();

/**
 * Reads what is in the state at the moment of the call. A notification may come without a
 * titleKey, so a filter over the result has to allow for undefined.
 */
const notices = (client: Client) =>
    client.getState()['features/notifications'].notifications.map(({ props }) => props.titleKey);

/**
 * Dora enters before the client opens the room, so she is there to witness it from the start. The
 * options go behind the "#", as in "talk#config.startWithAudioMuted=true". localId reads the state
 * at each call and so follows a change of the id.
 */
async function meet(options = '') {
    const client = await playDeployment();
    const moderator = await client.enter('talk', 'Dora');

    await client.open(`talk#${options}`);

    return { client, moderator, localId: () => getLocalParticipant(client.getState())!.id };
}

test('the microphone and the camera follow the user, in the room too', async () => {
    const { client, moderator } = await meet();

    expect(own(client)).toEqual(['+audio', '+video']);
    expect(heard(moderator)).toEqual(['+audio', '+video']);

    client.dispatch(setAudioMuted(true));
    client.dispatch(setVideoMuted(true));
    await client.settle();
    expect(own(client)).toEqual(['-audio', '-video']);
    expect(heard(moderator)).toEqual(['-audio', '-video']);

    // A double tap: the second one comes while the devices are still being opened.
    client.dispatch(setAudioMuted(false));
    client.dispatch(setVideoMuted(false));
    // The track may still report itself as muted here, because the unmute has not finished.
    // setMuted calls mute() in the library all the same; if it skipped that, the pending unmute
    // would leave the microphone live.
    client.dispatch(setAudioMuted(true));
    client.dispatch(setVideoMuted(true));
    await client.settle();
    expect(own(client)).toEqual(['-audio', '-video']);
    expect(heard(moderator)).toEqual(['-audio', '-video']);

    client.dispatch(setAudioMuted(false));
    // The camera is muted while it is switched, and it has to stay so: changing sides must not
    // turn it on.
    client.dispatch(toggleCameraFacingMode());
    await client.settle();
    expect(heard(moderator)).toEqual(['+audio', '-video']);
    expect(client.getState()['features/base/media'].video.facingMode).toBe('environment');
    // The middleware works out mirror from the facing mode once the switch is over: "environment"
    // is not the user's side, hence false.
    expect(client.getState()['features/base/tracks'].find(({ mediaType }) => mediaType === 'video')?.mirror).toBe(
        false
    );

    client.dispatch(appNavigate());
    await client.settle();
    // Looks at the whole list and not through own, because the tracks of others have to go with
    // the meeting as well.
    expect(client.getState()['features/base/tracks']).toEqual([]);
});

test('who is muted by a moderator stays muted, until the user unmutes', async () => {
    const { client, localId, moderator } = await meet();

    moderator.muteParticipant(localId(), 'audio');
    await client.settle();
    // "+" sorts before "-", so live tracks come first whatever their kind: "+video" stands before
    // "-audio".
    expect(own(client)).toEqual(['+video', '-audio'].sort());
    expect(client.getState()['features/base/media'].audio.muted).toBe(true);
    expect(notices(client)).toContain('notify.mutedRemotelyTitle');

    client.dispatch(setAudioMuted(false));
    await client.settle();
    expect(heard(moderator)).toEqual(['+audio', '+video']);

    // A microphone that is just being switched on is not meant when the camera is muted.
    client.dispatch(setAudioMuted(true));
    await client.settle();
    // No settle stands between this and the next dispatch, so the moderator's mute and the user's
    // unmute overlap. The mute is for video, and the microphone has to end up live.
    moderator.muteParticipant(localId(), 'video');
    client.dispatch(setAudioMuted(false));
    await client.settle();
    expect(heard(moderator)).toEqual(['+audio', '-video']);
    // Turns the camera on again, so that it is the shared screen below, and not an earlier mute,
    // that makes it rest.
    client.dispatch(setVideoMuted(false));
    await client.settle();

    // The camera doesn't come in place of the screen.
    client.dispatch(toggleScreensharing(true));
    await client.settle();
    moderator.muteParticipant(localId(), 'video');
    await client.settle();
    // Muting "video" reaches the screen here. Once sharing has ended, the resting camera could
    // return by itself, which would undo what the moderator asked for; "-video" rules that out.
    expect(heard(moderator)).toEqual(['+audio', '-screenshare', '-video']);
});

test('a mute pressed while the microphone opens comes before anybody hears it', async () => {
    const { client, moderator } = await meet('config.startWithAudioMuted=true');
    const live: unknown[] = [];
    // The original is kept because the spy takes the place of the property: calling
    // VirelMeetJS.createLocalTracks inside the replacement would call the replacement again.
    const { createLocalTracks } = VirelMeetJS;

    // Somebody who starts muted has no microphone track at all, not a muted one. The unmute below
    // therefore goes through the creation of a track.
    expect(own(client)).toEqual(['+video']);
    vi.spyOn(VirelMeetJS, 'createLocalTracks').mockImplementation(async options => {
        await new Promise(resolve => setTimeout(resolve, 500));

        return createLocalTracks(options);
    });
    // Notes whether a track is muted at the moment it reaches the room. A later look would miss a
    // microphone that was live for an instant.
    moderator.on(VirelMeetJS.events.conference.TRACK_ADDED, track => live.push(track.isMuted()));
    client.dispatch(setAudioMuted(false));
    // 100 falls within the 500 that the opening takes. The mute that follows finds just a
    // placeholder without a virelTrack, so there is nothing yet on which setMuted could call
    // mute().
    await client.settle(100);
    client.dispatch(setAudioMuted(true));
    await client.settle(1000);
    expect(own(client)).toEqual(['+video', '-audio'].sort());
    // One entry, and it is true: a single track arrived, and it was muted already.
    expect(live).toEqual([true]);
});

test('a microphone is closed when the user hangs up before the meeting has taken it', async () => {
    const { client } = await meet('config.startWithAudioMuted=true');

    // This promise never settles, so the microphone is open and in the state while the meeting has
    // not taken it.
    vi.spyOn(getCurrentConference(client.getState())!, 'addTrack').mockReturnValue(new Promise(() => {}));
    client.dispatch(setAudioMuted(false));
    await client.settle();
    // Has to be read before hanging up, since the list loses the track then. Had no microphone
    // been opened, the last check would fail on undefined.
    const microphone: any = getLocalAudioTrack(client.getState()['features/base/tracks'])?.virelTrack;

    client.dispatch(appNavigate());
    await client.settle();
    expect(microphone?.isDisposed).toBe(true);
});

test('the room may start people muted, and never unmutes them', async () => {
    const client = await playDeployment();
    const moderator = await client.enter('talk', 'Dora');

    moderator.setStartMutedPolicy({ audio: true, video: false });
    await client.settle();
    await client.open('talk#config.startWithVideoMuted=true');
    // The two mutes come from different sides: the room's policy mutes the microphone, the
    // client's own config the camera.
    expect(client.getState()['features/base/media']).toMatchObject({ audio: { muted: true }, video: { muted: USER } });
    // The microphone has a track, if a muted one, while the camera has none at all.
    expect(heard(moderator)).toEqual(['-audio']);
});

test('a shared screen has a participant of its own, and the camera rests meanwhile', async () => {
    const { client, moderator } = await meet();

    client.dispatch(toggleScreensharing(true));
    await client.settle();
    expect(heard(moderator)).toEqual(['+audio', '+screenshare', '-video']);
    expect(getLocalScreenShareParticipant(client.getState())?.fakeParticipant).toBe('LocalScreenShare');

    client.dispatch(toggleScreensharing(false));
    await client.settle();
    // The screen's track stays in the room as a muted one after sharing has ended. What goes is
    // the participant that stood for it.
    expect(heard(moderator)).toEqual(['+audio', '+video', '-screenshare']);
    expect(getLocalScreenShareParticipant(client.getState())).toBeUndefined();

    // Again, with a camera that the user had off before.
    client.dispatch(setVideoMuted(true));
    client.dispatch(toggleScreensharing(true));
    await client.settle();
    expect(heard(moderator)).toEqual(['+audio', '+screenshare', '-video']);

    // The phone's own button ends it.
    (getLocalVirelDesktopTrack(client.getState()) as any).captureEnded();
    await client.settle();
    expect(heard(moderator)).toEqual(['+audio', '-screenshare', '-video']);
    // Sharing has taken its own reason away and left the user's, so the camera stays off.
    // phoneMiddleware brings this about: it sees the muted screen while the camera rests for it,
    // and ends the sharing.
    expect(client.getState()['features/base/media'].video.muted).toBe(USER);

    const [screen] = await VirelMeetJS.createLocalTracks({ devices: ['desktop'] });

    // Now the other direction: a remote screen becomes a second participant under its owner's
    // name.
    moderator.addTrack(screen);
    await client.settle();
    expect(
        [...getRemoteParticipants(client.getState()).values()].map(({ fakeParticipant, name }) => [
            name,
            fakeParticipant
        ])
    ).toEqual([
        ['Dora', undefined],
        ['Dora', 'RemoteScreenShare']
    ]);
    screen.mute();
    await client.settle();
    // A muted screen is enough to take its participant away, though the track was not removed.
    // Dora herself remains.
    expect(getRemoteParticipants(client.getState()).size).toBe(1);
});

test('whoever leaves while sharing the screen has the camera in the next meeting', async () => {
    const { client } = await meet();

    client.dispatch(toggleScreensharing(true));
    await client.settle();
    expect(own(client)).toEqual(['+audio', '+screenshare', '-video']);
    // The screen is still live when its track is removed. phoneMiddleware takes that as the end of
    // sharing and lifts the camera's rest; otherwise the SCREEN_SHARE bit would keep the camera
    // off in the next meeting.
    client.dispatch(appNavigate());
    await client.settle();
    await client.open('other');
    expect(own(client)).toEqual(['+audio', '+video']);
});

test('a question for the screen that went with its meeting says nothing in the next one, nor keeps it from sharing', async () => {
    const { client } = await meet();
    let refuse = (_: Error) => {};
    // The promise stays open until the test calls refuse. Its executor runs at once, so refuse is
    // already the real one when the screen is asked for.
    const unanswered = vi
        .spyOn(VirelMeetJS, 'createLocalTracks')
        .mockReturnValue(new Promise((_, reject) => (refuse = reject)));

    client.dispatch(toggleScreensharing(true));
    await client.settle();
    // From here on devices open as usual, while the first question is still waiting for its
    // answer.
    unanswered.mockRestore();
    await client.open('other');
    client.dispatch(toggleScreensharing(true));
    await client.settle();
    // The old question fails while the new screen is being shared. It must neither end that one
    // nor show its error.
    refuse(new Error('No screen'));
    await client.settle();
    expect(own(client)).toEqual(['+audio', '+screenshare', '-video']);
    expect(notices(client)).not.toContain('dialog.screenSharingFailedTitle');
});

test('a screen that can not be shared is let go', async () => {
    const { client, moderator } = await meet();
    let screen: any;
    const { createLocalTracks } = VirelMeetJS;

    vi.spyOn(VirelMeetJS, 'createLocalTracks').mockImplementation(async options => {
        // Kept outside, because the test has to look at the screen after the client has let go of
        // it.
        [screen] = await createLocalTracks(options);
        vi.spyOn(screen, 'getStreamId').mockImplementation(() => undefined);
        vi.spyOn(screen, 'isReceivingData').mockImplementation(() => {
            throw new Error('This screen is gone');
        });

        return [screen];
    });
    client.dispatch(toggleScreensharing(true));
    await client.settle();
    // The capture itself did succeed, so it has to be ended too; taking the track out of the state
    // would not be enough.
    expect(screen.isDisposed).toBe(true);
    expect(heard(moderator)).toEqual(['+audio', '+video']);
    expect(client.getState()['features/base/media'].video.muted & SCREEN_SHARE).toBe(0);
    expect(notices(client)).toContain('dialog.screenSharingFailedTitle');
});

test('a screen is captured once, and for no other meeting than that in which it was asked for', async () => {
    const { client, moderator } = await meet();
    const { createLocalTracks } = VirelMeetJS;
    // Filled before the wait for allow, so its length counts the captures that were begun,
    // answered or not.
    const screens: any[] = [];
    let allow = () => {};

    vi.spyOn(VirelMeetJS, 'createLocalTracks').mockImplementation(async options => {
        const tracks = await createLocalTracks(options);

        if (options?.devices?.includes('desktop')) {
            screens.push(...tracks);
            await new Promise<void>(resolve => {
                allow = resolve;
            });
        }

        return tracks;
    });
    client.dispatch(toggleScreensharing(true));
    // The second request comes while the first is unanswered and must not start another capture.
    client.dispatch(toggleScreensharing(true));
    await client.settle();
    expect(screens).toHaveLength(1);
    allow();
    await client.settle();
    expect(heard(moderator)).toContain('+screenshare');

    client.dispatch(toggleScreensharing(false));
    await client.settle();
    client.dispatch(toggleScreensharing(true));
    await client.settle();
    // Leaves while the second capture is still waiting. When it is allowed afterwards, there is no
    // meeting for it, and it has to be closed.
    client.dispatch(appNavigate());
    await client.settle();
    allow();
    await client.settle();
    // The first screen was closed when sharing was turned off, the second because its meeting had
    // ended.
    expect(screens.map(screen => screen.isDisposed)).toEqual([true, true]);

    // The host may ask before the user is in.
    client.dispatch(appNavigate('https://meet.test/talk'));
    await client.settle(0);
    // Makes sure of the case that is meant: the client is on its way, but no conference is there
    // yet.
    expect(getCurrentConference(client.getState())).toBeUndefined();
    client.dispatch(toggleScreensharing(true));
    await client.settle();
    allow();
    await client.settle();
    expect(heard(moderator)).toContain('+screenshare');
});

test('a microphone that fails when its meeting is over does not take away the next one', async () => {
    const client = await playDeployment();
    const { createLocalTracks } = VirelMeetJS;
    let refuse = () => {};

    vi.spyOn(VirelMeetJS, 'createLocalTracks').mockImplementation(async options => {
        if (options?.devices?.includes('audio')) {
            await new Promise<void>((resolve, reject) => {
                // Replaced each time a microphone is opened. Once the timeout has resolved the
                // promise, calling it has no effect.
                refuse = () => reject(new Error('In use'));
                setTimeout(resolve, 1000);
            });
        }

        return createLocalTracks(options);
    });
    await client.open('talk');
    // Opening the next meeting puts its own function into refuse, so the first one has to be kept
    // before that.
    const refuseFirst = refuse;

    await client.open('other');
    refuseFirst();
    // As long as the second microphone takes to open, so that a failure wrongly put down to it
    // would show.
    await client.settle(1000);
    expect(own(client)).toEqual(['+audio', '+video']);
    expect(notices(client)).not.toContain('deviceError.microphoneError');
});

test('the camera returns when the last reason for its rest has gone', async () => {
    const { client } = await meet();
    const appState = async (state: string) => {
        client.dispatch({ type: 'APP_STATE_CHANGED', appState: state });
        await client.settle();
    };

    await appState('background');
    client.dispatch(setAudioOnly(true));
    await client.settle();
    client.dispatch(setAudioOnly(false));
    await client.settle();
    // Audio-only mode has ended, but the app is still in the background, and one remaining reason
    // is enough to keep the camera off.
    expect(own(client)).toContain('-video');
    await appState('active');
    expect(own(client)).toContain('+video');

    // A shared screen goes on behind other apps. When it ends there, the camera waits for the user.
    client.dispatch(toggleScreensharing(true));
    await client.settle();
    await appState('background');
    expect(own(client)).toContain('+screenshare');
    client.dispatch(toggleScreensharing(false));
    await client.settle();
    // The screen no longer holds the camera back, but the background does. Only the return to the
    // app brings it on.
    expect(own(client)).toContain('-video');
    await appState('active');
    expect(own(client)).toContain('+video');
});

test('a camera that does not open stays off, unless nobody wanted it any more', async () => {
    const { client } = await meet();
    const camera = getLocalVirelVideoTrack(client.getState())!;
    const appState = (state: string) => client.dispatch({ type: 'APP_STATE_CHANGED', appState: state });

    appState('background');
    await client.settle();
    // Fails once; the unmute after that is the real one again.
    vi.spyOn(camera, 'unmute').mockRejectedValueOnce(new Error('Not in the background'));
    appState('active');
    // Follows without a settle, so the failed unmute is reported when the camera is meant to be
    // muted again. setMuted compares the wish with the state, finds them different and stays
    // silent.
    appState('background');
    await client.settle();
    appState('active');
    await client.settle();
    expect(own(client)).toContain('+video');
    expect(notices(client)).toEqual([]);

    vi.spyOn(camera, 'switchCamera').mockImplementation(async () => {
        // The capture ends before the switch fails. switchCamera in the middleware just logs the
        // error, and yet the camera has to end up off, with one notice.
        (camera as any).captureEnded();
        throw new Error('In use');
    });
    client.dispatch(toggleCameraFacingMode());
    await client.settle();
    expect(client.getState()['features/base/media'].video.muted).toBe(USER);
    expect(notices(client)).toEqual(['deviceError.cameraError']);
});

test('moderation that begins meanwhile leaves the camera to its button', async () => {
    const { client, localId, moderator } = await meet();

    client.dispatch({ type: 'APP_STATE_CHANGED', appState: 'background' });
    // Moderation starts while the camera rests for the background, so the return to the app is
    // what would turn it on against the moderation.
    moderator.enableAVModeration('video');
    await client.settle();
    client.dispatch({ type: 'APP_STATE_CHANGED', appState: 'active' });
    await client.settle();
    // The reason has changed from the background to the user, so it now takes the user's button to
    // turn the camera on.
    expect(client.getState()['features/base/media'].video.muted).toBe(USER);

    client.dispatch(setVideoMuted(false, USER, true));
    await client.settle();
    expect(own(client)).toContain('-video');
    expect(notices(client)).toContain('notify.moderationInEffectVideoTitle');

    moderator.avModerationApprove('video', localId());
    await client.settle();
    // Asks again after the approval; the earlier request was refused and is not relied upon.
    client.dispatch(setVideoMuted(false, USER, true));
    await client.settle();
    expect(own(client)).toContain('+video');
});

test('what is turned on while the line is away goes live with the return, and no device is blamed', async () => {
    const { client } = await meet();

    client.dispatch(setAudioMuted(true));
    client.dispatch(setVideoMuted(true));
    await client.settle();
    client.transport.setDown(true);
    client.dispatch(setAudioMuted(false));
    client.dispatch(setVideoMuted(false));
    // Long enough for the unmutes to fail for want of a connection. setMuted recognises an error
    // of the conference by its name and leaves the devices out of it.
    await client.settle(30_000);
    expect(own(client)).toEqual(['-audio', '-video']);
    expect(notices(client).filter(key => key?.startsWith('deviceError'))).toEqual([]);

    client.transport.setDown(false);
    // Nothing is dispatched in between: the wish has stayed in the state, and the return of the
    // line is what carries it out.
    await client.settle(35_000);
    expect(own(client)).toEqual(['+audio', '+video']);
});

test("who shows something with the other camera doesn't show themselves after a restart", async () => {
    const { client } = await meet();
    // Looks the track up anew each time, because the one after the restart is not the one from
    // before it.
    const getFacingMode = () => getLocalVirelVideoTrack(client.getState())?.getCameraFacingMode();

    client.dispatch(toggleCameraFacingMode());
    await client.settle();
    expect(getFacingMode()).toBe('environment');
    client.room('talk')!.destroy({ name: errors.conference.CONFERENCE_RESTARTED });
    await client.settle();
    // The restart closes the camera, so the facing mode can't survive in the track; the new one
    // has to be opened with it.
    expect(own(client)).toEqual([]);
    client.dispatch(reloadNow());
    await client.settle(1000);
    expect(getFacingMode()).toBe('environment');

    await client.open('other');
    // The choice lasts for the return to the same meeting and ends with another one.
    expect(getFacingMode()).toBe('user');
});

test('what a meeting forbids stays behind in it', async () => {
    const client = await playDeployment({ rooms: { talk: { audioUnmuteBlocked: true, videoUnmuteBlocked: true } } });
    const moderator = await client.enter('talk', 'Dora');
    // Taken before the first meeting, as the measure for the second: the comparison below finds
    // whatever mute was carried over.
    const before = client.getState()['features/base/media'];

    await client.open('talk#config.startWithAudioMuted=true');
    expect(notices(client)).toContain('notify.audioUnmuteBlockedTitle');
    client.dispatch(setAudioMuted(false));
    client.dispatch(toggleScreensharing(true));
    await client.settle();
    expect(client.getState()['features/base/media']).toMatchObject({ audio: { muted: true }, video: { muted: USER } });
    // Not even a muted track has reached the room, so neither the microphone nor the screen was
    // let through.
    expect(heard(moderator)).toEqual([]);

    // Adds moderation to the blocked devices, so that both kinds of ban are in force when the
    // client moves on.
    moderator.enableAVModeration('audio');
    await client.settle();
    await client.open('other');
    expect(client.getState()['features/base/media']).toEqual(before);
    expect(own(client)).toEqual(['+audio', '+video']);
});

test('whoever comes in audio-only mode has the camera once that mode ends', async () => {
    const { client } = await meet('config.startAudioOnly=true');

    // No "-video" here: the camera has not been opened, so the end of the mode has to create a
    // track and not just unmute one.
    expect(own(client)).toEqual(['+audio']);
    client.dispatch(setAudioOnly(false));
    await client.settle();
    expect(own(client)).toEqual(['+audio', '+video']);
});

test('after a meeting nothing opens the microphone or captures the screen', async () => {
    const { client } = await meet();

    client.dispatch(appNavigate());
    await client.settle();
    // There is no track left, so setMuted would create one, but it first asks whether a meeting is
    // on. Nothing would close a microphone opened now.
    client.dispatch(setAudioMuted(false));
    client.dispatch(toggleScreensharing(true));
    await client.settle();
    expect(own(client)).toEqual([]);
});

test.each([
    ['is shared', true],
    ['is asked for', false]
])(
    'a host that takes the client away while the screen %s before the meeting closes every device',
    async (_, isAllowed) => {
        const client = await playDeployment({ config: { prejoinConfig: { enabled: true } } });
        const { createLocalTracks } = VirelMeetJS;
        const opened: any[] = [];
        let allow = () => {};

        vi.spyOn(VirelMeetJS, 'createLocalTracks').mockImplementation(async options => {
            if (options?.devices?.includes('desktop')) {
                // Waits before the device is opened, unlike the test above that waits afterwards.
                // In the second case the screen therefore opens after the client has gone, and has
                // to be closed as soon as it is there.
                await new Promise<void>(resolve => {
                    allow = resolve;
                });
            }
            const tracks = await createLocalTracks(options);

            opened.push(...tracks);

            return tracks;
        });
        await client.open('talk');
        client.dispatch(toggleScreensharing(true));
        await client.settle();
        if (isAllowed) {
            allow();
            await client.settle();
            expect(own(client)).toContain('+screenshare');
        }
        client.dispatch(appWillUnmount(client.getState()['features/base/app'].app!));
        await client.settle();
        // Has no effect where the screen was allowed before, since that promise is already
        // resolved.
        allow();
        await client.settle();
        // Lists the kinds of the devices left open, so that a failure tells which one it was.
        expect(opened.filter(track => !track.isDisposed).map(track => track.getType())).toEqual([]);
        expect(own(client)).toEqual([]);
    }
);
