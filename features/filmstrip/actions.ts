/*
 * Builds the actions by which the filmstrip and the tile grid are shown, filled and measured.
 * Apart from the tile dimensions they pass on what they are given, unchecked.
 */
import type { Action, Thunk } from '../base/redux/types';
import { getLayoutArea, getTileViewParticipantCount } from './functions';
import { fitTiles } from './tileLayout';

export const setFilmstripEnabled = (enabled: boolean): Action => ({ type: 'SET_FILMSTRIP_ENABLED', enabled });

export const setFilmstripVisible = (visible: boolean): Action => ({ type: 'SET_FILMSTRIP_VISIBLE', visible });

export const setRemoteParticipants = (participants: readonly string[]): Action => ({
    type: 'SET_REMOTE_PARTICIPANTS',
    participants
});

/** Both positions count. */
export const setVisibleRemoteParticipants = (startIndex: number, endIndex: number): Action => ({
    type: 'SET_VISIBLE_REMOTE_PARTICIPANTS',
    startIndex,
    endIndex
});

/** How loud somebody is played, where 1 is as they are. */
export const setVolume = (participantId: string, volume: number): Action => ({
    type: 'SET_VOLUME',
    participantId,
    volume
});

/**
 * Count and area are read when the thunk runs, not when it is created. The result is a snapshot,
 * so a change of either needs another dispatch.
 */
export function setTileViewDimensions(): Thunk {
    return (dispatch, getState) => {
        dispatch({
            type: 'SET_TILE_VIEW_DIMENSIONS',
            dimensions: fitTiles(getTileViewParticipantCount(getState()), getLayoutArea(getState()))
        });
    };
}
