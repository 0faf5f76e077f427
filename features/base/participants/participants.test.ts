/*
 * Plays whole meetings against a test deployment and checks what the store holds afterwards. Other
 * people act through their own conference objects, the user through dispatched actions, and settle
 * is awaited before looking at what came over the conference. The small helpers below read names,
 * sounds and notices from the state, so that the tests compare plain lists.
 */
import { expect, test } from 'vitest';

import { getBreakoutRooms } from '../../breakout-rooms/functions';
import { appNavigate } from '../../meeting-entry/actions';
import { playDeployment } from '../conference/testing/playDeployment';
import {
    localParticipantAudioLevelChanged,
    participantUpdated,
    pinParticipant,
    raiseHand,
    setAliasName
} from './actions';
import {
    getAliasNameById,
    getLocalParticipant,
    getParticipantCount,
    getParticipantDisplayName,
    getPinnedParticipant,
    getRaiseHandsQueue,
    getRemoteParticipants,
    hasRaisedHand,
    isEveryoneModerator
} from './functions';

type Client = Awaited<ReturnType<typeof playDeployment>>;

/**
 * Goes by the keys of the sorted map, so the order of the result is the order that the reducer
 * keeps.
 */
const names = (client: Client) =>
    [...client.getState()['features/base/participants'].sortedRemoteParticipants.keys()].map(id =>
        getParticipantDisplayName(client.getState(), id)
    );

/**
 * Sounds are keys here, so one that is played for several people shows up once.
 */
const playing = (client: Client) => Object.keys(client.getState()['features/base/sounds']);

/**
 * A notice has either a ready title or the key of a translated one.
 */
const notices = (client: Client) =>
    client.getState()['features/notifications'].notifications.map(({ props }) => props.title ?? props.titleKey);

test('people are there in order of their names from coming to going', async () => {
    const client = await playDeployment();

    expect(getLocalParticipant(client.getState())?.id).toBe('local');
    await client.open('talk');
    expect(getLocalParticipant(client.getState())?.id).not.toBe('local');
    // The user's own coming makes no sound.
    expect(playing(client)).toEqual([]);

    const dora = await client.enter('talk', 'Dora');

    await client.enter('talk', 'anna');
    await client.enter('talk', ' Chen ');
    // Case doesn't matter to the order: by character codes anna would come last. The blanks around
    // Chen are gone as well.
    expect(names(client)).toEqual(['anna', 'Chen', 'Dora']);
    expect(playing(client)).toEqual(['PARTICIPANT_JOINED_SOUND']);
    // Three others and the user.
    expect(getParticipantCount(client.getState())).toBe(4);

    // A new name moves the record: Ada goes before anna, where Dora stood last.
    dora.setDisplayName('Ada');
    await client.settle();
    expect(names(client)).toEqual(['Ada', 'anna', 'Chen']);

    client.dispatch(pinParticipant(dora.myUserId()));
    expect(getPinnedParticipant(client.getState())).toMatchObject({ name: 'Ada', pinned: true });
    expect(isEveryoneModerator(client.getState())).toBe(false);
    // Dora is still pinned when she leaves, so the pin has to go with her.
    dora.leave();
    await client.settle();
    expect(names(client)).toEqual(['anna', 'Chen']);
    expect(getPinnedParticipant(client.getState())).toBeUndefined();
    expect(playing(client)).toContain('PARTICIPANT_LEFT_SOUND');

    // Without a target this leaves the meeting, after which the local participant is back under
    // the default id.
    client.dispatch(appNavigate());
    await client.settle();
    expect(getRemoteParticipants(client.getState()).size).toBe(0);
    expect(getLocalParticipant(client.getState())?.id).toBe('local');
    // One person is left to count, who leads no meeting, and nobody's encryption but the own.
    expect(client.getState()['features/base/participants']).toMatchObject({
        numberOfNonModeratorParticipants: 1,
        numberOfParticipantsDisabledE2EE: 1,
        numberOfParticipantsNotSupportingE2EE: 0,
        sortedRemoteParticipants: { size: 0 }
    });
});

test('hands go up and down, each once, and are told by name', async () => {
    const client = await playDeployment({ config: { disableJoinLeaveSounds: true } });

    await client.open('talk');
    const ben = await client.enter('talk', 'Ben');
    const dora = await client.enter('talk', 'Dora');
    const queue = () =>
        getRaiseHandsQueue(client.getState()).map(({ id }) => getParticipantDisplayName(client.getState(), id));

    // Two people have come by now, but the config turns the sounds for that off.
    expect(playing(client)).toEqual([]);
    ben.setLocalParticipantProperty('raisedHand', Date.now());
    await client.settle();
    expect(notices(client)).toContain('Ben');
    expect(playing(client)).toEqual(['RAISE_HAND_SOUND']);
    dora.setLocalParticipantProperty('raisedHand', Date.now());
    await client.settle();
    // Ben's hand is up already. Raising it again gives it a later time, so he moves behind Dora
    // instead of standing in the queue twice.
    ben.setLocalParticipantProperty('raisedHand', Date.now());
    await client.settle();
    expect(queue()).toEqual(['Dora', 'Ben']);
    expect(notices(client)).toContain('Ben and 1 more people');

    client.dispatch(raiseHand(true));
    await client.settle();
    // Ben's side sees the property as the library carries it, hence the conversion before it is
    // compared with the time in the store.
    expect(
        Number(
            ben
                .getParticipants()
                .find(user => user.getId() === getLocalParticipant(client.getState())?.id)
                ?.getProperty('raisedHand')
        )
    ).toBe(getLocalParticipant(client.getState())?.raisedHandTimestamp);

    // Speaking takes the hand down; a sound of 0.2 is no speech yet.
    const conference = client.getState()['features/base/conference'].conference!;

    client.dispatch({
        type: 'DOMINANT_SPEAKER_CHANGED',
        participant: { conference, id: ben.myUserId(), previousSpeakers: [], silence: false }
    });
    // Loud enough for speech, but Ben is the dominant speaker, so the user's hand stays up.
    client.dispatch(localParticipantAudioLevelChanged(0.9));
    expect(hasRaisedHand(getLocalParticipant(client.getState()))).toBe(true);
    client.dispatch({
        type: 'DOMINANT_SPEAKER_CHANGED',
        participant: {
            conference,
            id: getLocalParticipant(client.getState())!.id,
            previousSpeakers: [ben.myUserId()],
            silence: false
        }
    });
    // No new level was needed: the 0.9 from before counts as soon as the user becomes the dominant
    // speaker.
    expect(hasRaisedHand(getLocalParticipant(client.getState()))).toBe(false);
    client.dispatch(raiseHand(true));
    client.dispatch(localParticipantAudioLevelChanged(0.2));
    expect(hasRaisedHand(getLocalParticipant(client.getState()))).toBe(true);
    // The user is still the dominant speaker, so the level alone decides: 0.2 left the hand up,
    // 0.25 takes it down.
    client.dispatch(localParticipantAudioLevelChanged(0.25));
    expect(hasRaisedHand(getLocalParticipant(client.getState()))).toBe(false);

    // Zero in place of a time means that the hand is down.
    dora.setLocalParticipantProperty('raisedHand', 0);
    await client.settle();
    expect(queue()).toEqual(['Ben']);
});

test('an update changes what it carries', async () => {
    const client = await playDeployment();

    await client.open('talk');
    const ben = await client.enter('talk', 'Ben');
    const id = ben.myUserId();

    // What an update carries without a value is cleared, what it doesn't carry stays, and whose record it is stays.
    client.dispatch(participantUpdated({ id, email: 'ben@quorvane.test', region: 'north' }));
    // The cast gets fields past the type check that an update may not change; local and pinned
    // must come out as they were.
    client.dispatch(participantUpdated({ id, region: undefined, local: true, pinned: true } as never));
    expect(getRemoteParticipants(client.getState()).get(id)).toMatchObject({
        email: 'ben@quorvane.test',
        local: false,
        pinned: false
    });
});

test('a name that the host gave is found under its key alone', async () => {
    const client = await playDeployment();

    client.dispatch(setAliasName('The boss', 'ben@quorvane.test'));
    // Plain objects inherit a constructor, so a lookup that didn't keep to own keys would find
    // something under that name.
    expect(['ben@quorvane.test', 'constructor'].map(key => getAliasNameById(client.getState(), key))).toEqual([
        'The boss',
        undefined
    ]);
});

test('names in breakout rooms are one plain line', async () => {
    const client = await playDeployment();
    const jid = 'side@rooms.meet.test/abc';

    // The name carries a character that reverses the direction of text and a line break; both have
    // to be gone when it is read back.
    client.dispatch({
        type: 'UPDATE_BREAKOUT_ROOMS',
        roomCounter: 1,
        rooms: {
            side: {
                id: 'side',
                jid: 'side@rooms.meet.test',
                participants: { [jid]: { displayName: '\u202EDora\n', jid, role: 'participant' } }
            }
        }
    });
    expect(getBreakoutRooms(client.getState()).side.participants[jid].displayName).toBe('Dora');
});
