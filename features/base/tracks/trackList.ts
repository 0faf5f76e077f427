import { MEDIA_TYPE } from '../media/constants';
import { OrderedMap } from '../participants/OrderedMap';
import type { Track, TracksState } from './types';

type Groups = OrderedMap<readonly Track[]>;

const LOCAL = ' local';
const DESKTOP = ' desktop';

/**
 * The list's tracks by whose they are. The groups follow each change of the list, so that nobody has to walk the tracks
 * of five hundred people to find those of one.
 */
const groupsOf = new WeakMap<TracksState, Groups>();

function keysOf(track: Track | undefined): string[] {
    if (!track) {
        return [];
    }

    return [track.participantId, track.local && LOCAL, track.mediaType === MEDIA_TYPE.SCREENSHARE && DESKTOP].filter(
        key => typeof key === 'string'
    );
}

const regroup = (groups: Groups, oldTrack?: Track, newTrack?: Track): Groups => {
    const oldKeys = keysOf(oldTrack);
    const newKeys = keysOf(newTrack);
    let result = groups;

    for (const key of new Set([...oldKeys, ...newKeys])) {
        const group = change(
            result.get(key) ?? [],
            oldKeys.includes(key) ? oldTrack : undefined,
            newKeys.includes(key) ? newTrack : undefined
        );

        result = group.length > 0 ? result.with(key, group) : result.without(key);
    }

    return result;
};

function change(list: readonly Track[], oldTrack?: Track, newTrack?: Track): Track[] {
    const result = list.slice();

    if (oldTrack) {
        result.splice(list.indexOf(oldTrack), 1, ...(newTrack ? [newTrack] : []));
    } else if (newTrack) {
        result.push(newTrack);
    }

    return result;
}

function getGroups(tracks: TracksState): Groups {
    let groups = groupsOf.get(tracks);

    if (!groups) {
        groups = tracks.reduce<Groups>((result, track) => regroup(result, undefined, track), new OrderedMap());
        groupsOf.set(tracks, groups);
    }

    return groups;
}

/** Puts the new track where the old one was, or at the end; without a new one the old one goes. */
export function changeTracks(tracks: TracksState, oldTrack?: Track, newTrack?: Track): TracksState {
    const result = change(tracks, oldTrack, newTrack);

    groupsOf.set(result, regroup(getGroups(tracks), oldTrack, newTrack));

    return result;
}

const none: readonly Track[] = [];

export const getTracksOf = (tracks: TracksState, participantId?: string): readonly Track[] =>
    (participantId && getGroups(tracks).get(participantId)) || none;

/** This device's tracks, and placeholders of those that are being created. */
export const getOwnTracks = (tracks: TracksState): readonly Track[] => getGroups(tracks).get(LOCAL) ?? none;

/** Every shared screen. */
export const getDesktopTracks = (tracks: TracksState): readonly Track[] => getGroups(tracks).get(DESKTOP) ?? none;
