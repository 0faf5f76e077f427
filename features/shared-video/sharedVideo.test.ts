/*
 * Plays a meeting with several participants and checks whose word on the shared video counts. The
 * first test has others send commands to the user, the second has the user share and records what
 * another participant hears. Both wait for the room to settle between steps, since commands reach
 * the state only then. The table at the end covers which links count as videos at all.
 */
import { expect, test } from 'vitest';

import { playDeployment } from '../base/conference/testing/playDeployment';
import { getPinnedParticipant } from '../base/participants/functions';
import { playSharedVideo, reportPlayback, stopSharedVideo } from './actions';
import { extractYoutubeIdOrURL, getExpectedTime, getSharedVideo, isVideoPlaying } from './functions';

const CLIP = 'https://clips.test/a.mp4';

test('a video obeys its owner alone', async () => {
    const { dispatch, enter, getState, open, settle } = await playDeployment();

    await open('cinema');
    const [ben, chen] = [await enter('cinema', 'Ben'), await enter('cinema', 'Chen')];
    // Sends one command as that participant and waits until it has arrived. By default it names
    // its true sender; a test can pass another id to pose as somebody else. The result is the
    // address, the status and whether Ben owns the video.
    const tell = async (
        who: typeof ben,
        state: string,
        { from = who.myUserId(), time = 0 as number | string, value = CLIP } = {}
    ) => {
        who.sendCommandOnce('shared-video', { attributes: { from, state, time }, value });
        await settle();

        const { ownerId, status, videoUrl } = getSharedVideo(getState());

        return [videoUrl, status, ownerId === ben.myUserId()];
    };
    const nothing = [undefined, undefined, false];

    // Chen names Ben as the sender, and the command is dropped.
    expect(await tell(chen, 'start', { from: ben.myUserId() })).toEqual(nothing);
    // Here the sender is right, but the address has a scheme that isn't accepted.
    expect(await tell(ben, 'start', { value: 'intent://clips.test/a.mp4' })).toEqual(nothing);
    // Who comes late hears of it by any report.
    expect(await tell(ben, 'playing', { time: 30 })).toEqual([CLIP, 'playing', true]);
    // The video is pinned like a participant, with its address as the id.
    expect([isVideoPlaying(getState()), getPinnedParticipant(getState())?.id]).toEqual([true, CLIP]);
    // Reported at 30 seconds and playing for 10 more, it should be at 40. Rounding absorbs what
    // little time passes besides.
    await settle(10_000);
    expect(Math.round(getExpectedTime(getSharedVideo(getState())))).toBe(40);

    // Whatever Chen tells, Ben's video stays as it was.
    for (const state of ['start', 'pause', 'stop']) {
        expect(await tell(chen, state, { value: 'https://other.test/' })).toEqual([CLIP, 'playing', true]);
    }
    // The user doesn't own this video either, so stopping it or reporting on it here has no
    // effect: Ben's next report is still taken.
    dispatch(stopSharedVideo());
    dispatch(reportPlayback(CLIP, 'pause', 1));
    expect(await tell(ben, 'pause', { time: 12 })).toEqual([CLIP, 'pause', true]);
    // A paused video doesn't move on, so the reported time holds.
    expect(getExpectedTime(getSharedVideo(getState()))).toBe(12);
    // As a number this text is Infinity, and the expected time falls back to 0.
    await tell(ben, 'pause', { time: '1e999' });
    expect(getExpectedTime(getSharedVideo(getState()))).toBe(0);

    ben.leave();
    await settle();
    expect([getSharedVideo(getState()), isVideoPlaying(getState())]).toEqual([{}, false]);
});

test('the user shares a video, and no late report brings it back', async () => {
    const { dispatch, enter, getState, open, settle } = await playDeployment();
    const told: unknown[] = [];

    await open('cinema');
    const ben = await enter('cinema', 'Ben');

    // Ben notes down each command in the order in which the room passes it on.
    ben.addCommandListener('shared-video', ({ attributes, value }) => told.push([value, attributes.state]));
    dispatch(playSharedVideo(CLIP));
    await settle();
    dispatch(reportPlayback(CLIP, 'pause', 1));
    await settle();
    // Whoever comes now hears of it too.
    await enter('cinema', 'Chen');
    // Stopping counts here at once, before the room has settled. Neither of the two reports that
    // follow, one before and one after that, may reach Ben or start the video again.
    dispatch(stopSharedVideo());
    expect(isVideoPlaying(getState())).toBe(false);
    // The room hasn't heard of it yet.
    dispatch(reportPlayback(CLIP, 'playing', 5));
    await settle();
    dispatch(reportPlayback(CLIP, 'playing', 6));
    await settle();
    expect(told).toEqual([
        [CLIP, 'start'],
        [CLIP, 'pause'],
        [CLIP, 'pause'],
        [CLIP, 'stop']
    ]);
    expect(isVideoPlaying(getState())).toBe(false);
});

// An id has eleven characters: with ten the link comes back whole, and of twelve the first eleven
// are taken. Without a scheme, only the video service's own links are accepted.
test.each([
    ['https://www.youtube.com/watch?v=abcdefghi_1&t=3', 'abcdefghi_1'],
    ['m.youtube.com/watch?x=1&v=abcdefghi_1', 'abcdefghi_1'],
    [' https://youtu.be/abcdefghi_1 ', 'abcdefghi_1'],
    ['https://www.youtube.com/watch?v=abcdefghi_', 'https://www.youtube.com/watch?v=abcdefghi_'],
    ['https://www.youtube.com/embed/abcdefghi_12', 'abcdefghi_1'],
    ['clips.test/a.mp4', undefined],
    ['file:///a.mp4', undefined],
    [' ', undefined]
])('%s leads to %s', (link, video) => {
    expect(extractYoutubeIdOrURL(link)).toBe(video);
});
