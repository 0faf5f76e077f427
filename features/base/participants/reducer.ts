/*
 * Holds the records of the people in a meeting, with the local participant and the local shared
 * screen apart from the remote ones. Beside the records it keeps data derived from them: name
 * orders, counts, the ids of the pinned and the dominant participant, raised hands and announced
 * screens. Joining, leaving and updating therefore change a record and its derived data in one
 * step, mostly through the shared helpers count, moveFlag and announce. Where nothing changes the
 * old state object is handed back, so that observers of the store have nothing to react to.
 */
import { MEDIA_TYPE, VIDEO_TYPE } from '../media/constants';
import { assign, set } from '../redux/functions';
import type { Action } from '../redux/types';
import { DEFAULT_REMOTE_NAME, FakeParticipant, LOCAL_PARTICIPANT_DEFAULT_ID, PARTICIPANT_ROLE } from './constants';
import { isParticipantModerator } from './functions';
import { logger } from './logger';
import { OrderedMap, withName } from './OrderedMap';
import type { Participant, ParticipantSources, ParticipantsState, RaisedHandEntry } from './types';

/**
 * What an action carries of a record. The id may be an empty string, which for the local
 * participant stands for the default id.
 */
type Fields = Partial<Participant> & { id: string };

const initialState: ParticipantsState = {
    ownIds: [],
    remote: new OrderedMap(),
    fakeParticipants: new OrderedMap(),
    sortedRemoteParticipants: new OrderedMap(),
    sortedRemoteVirtualScreenshareParticipants: new OrderedMap(),
    announcedScreenshares: [],
    speakersList: [],
    raisedHandsQueue: [],
    aliasNameList: {},
    defaultRemoteName: DEFAULT_REMOTE_NAME,
    numberOfNonModeratorParticipants: 0,
    numberOfParticipantsDisabledE2EE: 0,
    numberOfParticipantsNotSupportingE2EE: 0
};

export function reducer(state = initialState, action: Action): ParticipantsState {
    switch (action.type) {
        case 'PARTICIPANT_JOINED':
            return join(state, action.participant);
        case 'PARTICIPANT_LEFT':
            return leave(state, action.participant);
        case 'PARTICIPANT_UPDATED':
        case 'SET_LOADABLE_AVATAR_URL':
            return update(state, action.participant);
        case 'PARTICIPANT_ID_CHANGED':
            return changeLocalId(state, action.newValue);
        case 'PARTICIPANT_SOURCES_UPDATED': {
            const { id, sources } = action.participant;
            const participant = state.remote.get(id);

            // The old record goes to announce along with the new sources, since its screens must
            // be taken out of the list before the new ones are added. Sources of somebody without
            // a remote record are ignored.
            return participant
                ? announce(
                      { ...state, remote: state.remote.with(id, { ...participant, sources }) },
                      participant,
                      sources
                  )
                : state;
        }
        case 'DOMINANT_SPEAKER_CHANGED':
            return changeDominantSpeaker(state, action.participant);
        case 'PIN_PARTICIPANT':
            return moveFlag(state, 'pinned', action.participant.id);
        case 'SCREENSHARE_PARTICIPANT_NAME_CHANGED': {
            const names = state.sortedRemoteVirtualScreenshareParticipants;

            // Changes the name in the order of screens and leaves the screen's record as it is.
            return names.has(action.id)
                ? { ...state, sortedRemoteVirtualScreenshareParticipants: withName(names, action.id, action.name) }
                : state;
        }
        case 'RAISE_HAND_CLEAR':
            return state.raisedHandsQueue.length > 0 ? { ...state, raisedHandsQueue: [] } : state;
        case 'RAISE_HAND_UPDATED':
            return set(state, 'raisedHandsQueue', queueHand(state.raisedHandsQueue, action.participant));
        case 'SET_PARTICIPANT_ALIAS_NAME':
            // Handing back the same state keeps a repeated name from looking like a change.
            if (state.aliasNameList[action.id] === action.name) {
                logger.warn('ALIAS_NAME', '没有改变');

                return state;
            }

            return { ...state, aliasNameList: { ...state.aliasNameList, [action.id]: action.name } };
        case 'OVERWRITE_CONFIG':
        case 'UPDATE_CONFIG':
            // A partial config without a name keeps the present one, whereas a whole new config
            // without one goes back to the default.
            return set(state, 'defaultRemoteName', action.config.defaultRemoteDisplayName || state.defaultRemoteName);
        case 'SET_CONFIG':
            return set(state, 'defaultRemoteName', action.config.defaultRemoteDisplayName || DEFAULT_REMOTE_NAME);
        default:
            return state;
    }
}

/** Each hand is there once, and the one that is up for longest comes first. */
function queueHand(queue: RaisedHandEntry[], { id, raisedHandTimestamp }: RaisedHandEntry): RaisedHandEntry[] {
    // Taking the old entry out first keeps a hand from being queued twice. With a at 10 and b at
    // 20, a new time of 30 for a gives b at 20, then a at 30.
    const others = queue.filter(entry => entry.id !== id);

    if (raisedHandTimestamp) {
        return [...others, { id, raisedHandTimestamp }].sort((a, b) => a.raisedHandTimestamp - b.raisedHandTimestamp);
    }

    // A missing time or zero takes the hand down. If it wasn't up, the same array goes back and
    // the state stays the same.
    return others.length === queue.length ? queue : others;
}

/** The record of somebody new. What is learnt later, such as a raised hand, comes by an update. */
function createParticipant(participant: Fields): Participant {
    const {
        avatarURL,
        botType,
        email,
        fakeParticipant,
        isReplacing,
        local = false,
        name,
        presence,
        sources
    } = participant;

    // The local record carries no conference, as it outlives the meetings. An empty id becomes the
    // default one for the local participant and stays empty for others.
    return {
        avatarURL,
        botType,
        conference: local ? undefined : participant.conference,
        dominantSpeaker: participant.dominantSpeaker ?? false,
        email,
        fakeParticipant,
        id: participant.id || (local ? LOCAL_PARTICIPANT_DEFAULT_ID : ''),
        isReplacing,
        loadableAvatarUrl: participant.loadableAvatarUrl,
        local,
        name,
        pinned: participant.pinned ?? false,
        presence,
        role: participant.role ?? PARTICIPANT_ROLE.NONE,
        sources
    };
}

function join(state: ParticipantsState, fields: Fields): ParticipantsState {
    const participant = createParticipant(fields);
    const { dominantSpeaker, fakeParticipant, id, local, pinned } = participant;
    // Somebody who is there already is only told again: their old record must not count twice.
    const known = local ? state.local : state.remote.get(id);
    let result = count(state, known, participant);

    // The new record brings its flag along and isn't stored yet, so moveFlag is called without an
    // id: it just takes the flag from the present holder, and the new id is entered here.
    if (pinned) {
        result = { ...moveFlag(result, 'pinned'), pinnedParticipant: id };
    }
    if (dominantSpeaker) {
        result = { ...moveFlag(result, 'dominantSpeaker'), dominantSpeaker: id };
    }
    // The local participant ends here, outside the remote records, their name order and the
    // announced screens.
    if (local) {
        return { ...result, local: participant };
    }
    // The user's own shared screen has a place of its own and doesn't appear among the remote
    // records.
    if (fakeParticipant === FakeParticipant.LocalScreenShare) {
        return { ...result, localScreenShare: participant };
    }
    // Remote screens enter this name order too, in addition to their own one below.
    result = {
        ...result,
        remote: result.remote.with(id, participant),
        sortedRemoteParticipants: withName(result.sortedRemoteParticipants, id, sortName(state, participant))
    };
    if (fakeParticipant === FakeParticipant.RemoteScreenShare) {
        // Assigning is fine here because result is a fresh object from the statement above, not
        // the state that came in.
        result.sortedRemoteVirtualScreenshareParticipants = withName(
            result.sortedRemoteVirtualScreenshareParticipants,
            id,
            participant.name ?? ''
        );
    } else if (fakeParticipant) {
        result.fakeParticipants = result.fakeParticipants.with(id, participant);
    }

    // For somebody told again, the screens of the old record are replaced instead of being listed
    // twice.
    return announce(result, known, participant.sources);
}

function leave(
    state: ParticipantsState,
    { conference, id }: Pick<Participant, 'conference' | 'id'>
): ParticipantsState {
    const remote = state.remote.get(id);
    let result: ParticipantsState;
    let participant: Participant;

    // The conference has to match, so that a late leaving from an earlier meeting doesn't remove a
    // record that the present one has under the same id.
    if (remote && remote.conference === conference) {
        participant = remote;
        result = { ...state, remote: state.remote.without(id) };
    } else if (state.local?.id === id) {
        participant = state.local;
        result = set(state, 'local', undefined);
    } else if (state.localScreenShare?.id === id) {
        participant = state.localScreenShare;
        result = set(state, 'localScreenShare', undefined);
    } else {
        return state;
    }
    const { dominantSpeaker, fakeParticipants, pinnedParticipant, raisedHandsQueue, speakersList } = state;

    // Clears whatever else refers to the id. Lists that don't contain it are passed on as they
    // are, so that they keep their identity.
    result = assign(result, {
        dominantSpeaker: dominantSpeaker === id ? undefined : dominantSpeaker,
        fakeParticipants: fakeParticipants.without(id),
        pinnedParticipant: pinnedParticipant === id ? undefined : pinnedParticipant,
        raisedHandsQueue: raisedHandsQueue.some(entry => entry.id === id)
            ? raisedHandsQueue.filter(entry => entry.id !== id)
            : raisedHandsQueue,
        sortedRemoteParticipants: state.sortedRemoteParticipants.without(id),
        sortedRemoteVirtualScreenshareParticipants: state.sortedRemoteVirtualScreenshareParticipants.without(id),
        speakersList: speakersList.includes(id) ? speakersList.filter(each => each !== id) : speakersList
    });

    // With no record and no sources afterwards, the person is taken out of the counts and their
    // screens out of the announced ones.
    return announce(count(result, participant, undefined), participant, undefined);
}

/**
 * Fields that an update may not touch. The first three say whose record it is; the last two have a
 * counterpart in the state and change through moveFlag, or else two records could both be pinned.
 */
const PROTECTED = ['conference', 'id', 'local', 'dominantSpeaker', 'pinned'];

/**
 * Goes by the keys that are there, so a field given as undefined is cleared, while one that is
 * absent keeps its value.
 */
function merge(participant: Participant, fields: Fields): Participant {
    return assign(
        participant,
        Object.fromEntries(Object.entries(fields).filter(([field]) => !PROTECTED.includes(field)))
    );
}

function update(state: ParticipantsState, fields: Fields): ParticipantsState {
    // Without an id, an update marked as local reaches the local record just while that still has
    // the default id.
    const id = fields.id || (fields.local ? LOCAL_PARTICIPANT_DEFAULT_ID : '');
    const remote = state.remote.get(id);
    const old = remote ?? (state.local?.id === id ? state.local : undefined);
    const participant = old && merge(old, fields);

    // Either nobody has this id or the fields hold what the record has already; merge then gives
    // back the same object.
    if (!participant || participant === old) {
        return state;
    }
    const result = count(state, old, participant);

    if (!remote) {
        return { ...result, local: participant };
    }

    // Fake participants are stored twice, so both places must get the same new record. The name
    // order is touched only when the name differs, which spares a new map for other updates.
    return assign(result, {
        fakeParticipants: state.fakeParticipants.has(id)
            ? state.fakeParticipants.with(id, participant)
            : state.fakeParticipants,
        remote: state.remote.with(id, participant),
        sortedRemoteParticipants:
            participant.name === old.name
                ? state.sortedRemoteParticipants
                : withName(state.sortedRemoteParticipants, id, sortName(state, participant))
    });
}

/** People are ordered by name; who has none stands where the deployment's name for them would. */
const sortName = (state: ParticipantsState, { name }: Participant): string => name ?? state.defaultRemoteName;

/** Keeps the numbers of people who aren't moderators, don't encrypt or couldn't, when one record replaces another. */
function count(state: ParticipantsState, before?: Participant, after?: Participant): ParticipantsState {
    // Gives the step by which a count moves. For somebody who becomes a moderator, the number of
    // non-moderators changes by 0 - 1 = -1; for somebody new there is no record before, so it is 1
    // or 0.
    const change = (test: (participant: Participant) => boolean) => {
        // Fake participants, such as shared screens, are not people and count as 0.
        const counts = (participant?: Participant) =>
            participant && !participant.fakeParticipant && test(participant) ? 1 : 0;

        return counts(after) - counts(before);
    };

    return assign(state, {
        numberOfNonModeratorParticipants:
            state.numberOfNonModeratorParticipants + change(participant => !isParticipantModerator(participant)),
        numberOfParticipantsDisabledE2EE:
            state.numberOfParticipantsDisabledE2EE + change(participant => !participant.e2eeEnabled),
        numberOfParticipantsNotSupportingE2EE:
            state.numberOfParticipantsNotSupportingE2EE +
            change(participant => !participant.local && !participant.e2eeSupported)
    });
}

/** The local participant takes another id with each meeting, and comes there without what the last one said of them. */
function changeLocalId(state: ParticipantsState, id: string): ParticipantsState {
    const { local, raisedHandsQueue } = state;

    if (!local || local.id === id) {
        return state;
    }

    // The flags go from the record and from the state together. The own id is moved to the end of
    // ownIds if it was there: a, b with a taken again gives b, a. The default id isn't entered,
    // and going back to it also takes the user's hand out of the queue.
    return {
        ...state,
        dominantSpeaker: state.dominantSpeaker === local.id ? undefined : state.dominantSpeaker,
        local: { ...local, dominantSpeaker: false, id, pinned: false },
        ownIds: id === LOCAL_PARTICIPANT_DEFAULT_ID ? state.ownIds : [...state.ownIds.filter(own => own !== id), id],
        pinnedParticipant: state.pinnedParticipant === local.id ? undefined : state.pinnedParticipant,
        raisedHandsQueue:
            id === LOCAL_PARTICIPANT_DEFAULT_ID
                ? raisedHandsQueue.filter(entry => entry.id !== local.id)
                : raisedHandsQueue
    };
}

/**
 * Leads from a flag in a record to the state's field with the id of its holder. The two must
 * agree, and moveFlag changes both.
 */
const FLAGS = { dominantSpeaker: 'dominantSpeaker', pinned: 'pinnedParticipant' } as const;

type Flag = keyof typeof FLAGS;

/** Takes a flag from whoever has it and gives it to the one with the id; to nobody when there is no such record. */
function moveFlag(state: ParticipantsState, flag: Flag, id?: string): ParticipantsState {
    const holder = state[FLAGS[flag]];

    if (id !== undefined && holder === id) {
        return state;
    }
    // The holder's record may be gone already, in which case setFlag gives undefined and the state
    // is used as it is.
    const cleared = (holder && setFlag(state, flag, holder, false)) || state;
    // Builds on the cleared state; starting from the old one would bring back the flag of the
    // former holder.
    const marked = id === undefined ? undefined : setFlag(cleared, flag, id, true);

    // With a pinned and an id that has no record, a loses its flag and the field becomes
    // undefined.
    return set(marked ?? cleared, FLAGS[flag], marked && id);
}

/**
 * Gives undefined when no record takes the flag, by which moveFlag knows that there is nobody to
 * name as holder.
 */
function setFlag(state: ParticipantsState, flag: Flag, id: string, value: boolean): ParticipantsState | undefined {
    const { local, localScreenShare, remote } = state;
    const participant = remote.get(id);

    if (participant) {
        return { ...state, remote: remote.with(id, { ...participant, [flag]: value }) };
    }
    // While the local participant still has the default id, an id that no remote record has is
    // taken to mean the user.
    if (local && (local.id === id || local.id === LOCAL_PARTICIPANT_DEFAULT_ID)) {
        return { ...state, local: { ...local, [flag]: value } };
    }
    if (localScreenShare?.id === id) {
        return { ...state, localScreenShare: { ...localScreenShare, [flag]: value } };
    }
}

function changeDominantSpeaker(
    state: ParticipantsState,
    { id, previousSpeakers = [] }: { id: string; previousSpeakers?: string[] }
): ParticipantsState {
    const result = moveFlag(state, 'dominantSpeaker', id);

    // No record took the flag, so nobody is dominant now, and the list of speakers stays as it
    // was.
    if (result.dominantSpeaker !== id) {
        return result;
    }

    // The present speaker comes first and once, and ids without a remote record, the user's among
    // them, are dropped. For a after b, a and an unknown x the list is a, b.
    return { ...result, speakersList: [...new Set([id, ...previousSpeakers])].filter(each => state.remote.has(each)) };
}

/** Follows the screens that somebody says to share. A muted one is no longer shared. */
function announce(state: ParticipantsState, before?: Participant, sources?: ParticipantSources): ParticipantsState {
    const gone = getScreens(before?.sources);
    const shared = getScreens(sources);

    // The order of the names doesn't matter. Updates that leave the shared screens as they were,
    // such as a muted microphone, end here.
    if (gone.length === shared.length && gone.every(name => shared.includes(name))) {
        return state;
    }

    // The screens of this person move to the end. If s and t are listed and the owner of s now
    // shares s and u, the list becomes t, s, u.
    return {
        ...state,
        announcedScreenshares: [...state.announcedScreenshares.filter(name => !gone.includes(name)), ...shared]
    };
}

/**
 * Sources are grouped by medium and then by source name; somebody without sources or without video
 * has no screens.
 */
const getScreens = (sources?: ParticipantSources): string[] =>
    [...(sources?.get(MEDIA_TYPE.VIDEO) ?? [])]
        .filter(([, { muted, videoType }]) => videoType === VIDEO_TYPE.DESKTOP && !muted)
        .map(([name]) => name);
