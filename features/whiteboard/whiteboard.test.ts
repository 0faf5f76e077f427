/*
 * Plays the whiteboard's life in a simulated deployment without rendering screens: its address,
 * its spread to other participants and its limit on people. Each test joins a meeting through one
 * helper, acts by dispatching or as another participant, and then reads the store through the
 * feature's own selectors. Changes that others make arrive asynchronously, so the tests settle
 * before they look.
 */
import { expect, test } from 'vitest';

import { getCurrentConference } from '../base/conference/functions';
import { playDeployment } from '../base/conference/testing/playDeployment';
import { decodeFromBase64URL } from '../base/util/helpers';
import { openWhiteboard, shareWhiteboard } from './actions';
import {
    getCollabDetails,
    getCollabServerUrl,
    getWhiteboardPage,
    isWhiteboardButtonVisible,
    isWhiteboardOpen,
    shouldEnforceUserLimit,
    shouldNotifyUserLimit
} from './functions';

const DETAILS = { roomId: 'room', roomKey: 'key' };

/**
 * The given options are spread last, so a test can add to the whiteboard's configuration or
 * override it.
 */
async function meet(room = 'draw', whiteboard: object = {}) {
    const client = await playDeployment({
        config: { whiteboard: { collabServerBaseUrl: 'https://boards.test/', enabled: true, ...whiteboard } }
    });

    await client.open(room);

    return {
        ...client,
        // These are functions because each call must read the state of that moment.
        page: () => new URL(getWhiteboardPage(client.getState(), 'Anna')!),
        dialog: () => client.getState()['features/base/dialog'].component,
        notices: () => client.getState()['features/notifications'].notifications.map(({ props }) => props.titleKey)
    };
}

test('all come to the same board, whatever came along with their address', async () => {
    const { dispatch, open, page } = await meet('team/draw?next=/a#config.subject="b/c"');
    // The page gets its data as encoded JSON in the hash, so this undoes the steps in which the
    // address was built.
    const read = () => JSON.parse(decodeFromBase64URL(new URLSearchParams(page().hash.slice(1)).get('state')!));
    const first = read();

    expect(page().href).toMatch(/^https:\/\/meet\.test\/team\/static\/whiteboard\.html#state=/);
    // Before a board is opened its room id and key are undefined, and JSON drops such keys, so
    // just these two remain.
    expect(first).toEqual({
        collabServerUrl: expect.stringMatching(/^https:\/\/boards\.test\/\?room=[\da-f]{32}$/),
        localParticipantName: 'Anna'
    });
    dispatch(shareWhiteboard(DETAILS));
    expect(read()).toEqual({ ...first, ...DETAILS });

    await open('team/other');
    expect(read().collabServerUrl).not.toBe(first.collabServerUrl);
    await open('team/draw');
    // Changing the meeting has cleared the details, and the same meeting address hashes to the
    // same place again.
    expect(read()).toEqual(first);
});

test('a board that a moderator opens is there for all, and news of something else takes nobody back to it', async () => {
    const { dispatch, enter, getState, settle } = await meet();
    const ben = await enter('draw', 'Ben');

    // No board is open yet, so the button shows because the local user is a moderator.
    expect(isWhiteboardButtonVisible(getState())).toBe(true);
    getCurrentConference(getState())!.grantOwner(ben.myUserId());
    await settle();
    // A room id that is a number doesn't pass as details, so nothing is stored.
    ben.getMetadataHandler().setMetadata('whiteboard', { collabDetails: { roomId: 7 } });
    await settle();
    expect(isWhiteboardOpen(getState())).toBe(false);
    // Ben may have written the meeting's name in other letters.
    const place = 'ab'.repeat(16);

    // The place is 32 hexadecimal digits, as the pattern demands. It is taken over, while the
    // foreign host gives way to the configured one.
    ben.getMetadataHandler().setMetadata('whiteboard', {
        collabDetails: DETAILS,
        collabServerUrl: `https://elsewhere.test/?room=${place}`
    });
    await settle();
    expect(getCollabDetails(getState())).toEqual(DETAILS);
    expect(getCollabServerUrl(getState())).toBe(`https://boards.test/?room=${place}`);

    // Whoever has closed it since would be taken there again.
    dispatch({ type: 'RESET_WHITEBOARD' });
    ben.getMetadataHandler().setMetadata('recording', { isTranscribingEnabled: true });
    await settle();
    expect(isWhiteboardOpen(getState())).toBe(false);
});

test('too many people close the board, after a warning', async () => {
    // A limit of 3 acts as 10, the smallest that counts.
    const { dialog, dispatch, enter, getState, notices, settle } = await meet('draw', { userLimit: 3 });
    const join = async (count: number) => {
        for (let person = 0; person < count; person++) {
            await enter('draw', `Person ${person}`);
        }
        await settle();
    };

    dispatch(shareWhiteboard(DETAILS));
    // With the local user that makes 5 people, and 5 + 5 is not above 10, so there is no warning
    // yet.
    await join(4);
    expect([shouldNotifyUserLimit(getState()), notices()]).toEqual([
        false,
        expect.not.arrayContaining(['notify.whiteboardLimitTitle'])
    ]);
    // The sixth person brings the warning, since 6 + 5 > 10.
    await join(1);
    expect(notices()).toContain('notify.whiteboardLimitTitle');
    // Ten people are exactly at the limit, which is still allowed; the eleventh closes the board.
    await join(4);
    expect([shouldEnforceUserLimit(getState()), isWhiteboardOpen(getState())]).toEqual([false, true]);
    await join(1);
    expect(isWhiteboardOpen(getState())).toBe(false);
    // Opening by hand is refused as well, and the dialog says why.
    dispatch(openWhiteboard());
    expect(dialog()).toBe('WhiteboardLimitDialog');
});
