import type { ActionOf } from '../base/redux/types';
import { SET_TILE_VIEW } from './actionTypes';

export const setTileView = (enabled?: boolean): ActionOf<typeof SET_TILE_VIEW> => ({ type: SET_TILE_VIEW, enabled });
