import { getCurrentConference } from '../base/conference/functions';
import { toState } from '../base/redux/functions';
import type { Stateful } from '../base/redux/types';
import type { BreakoutRoom, BreakoutRooms } from './types';

export const getBreakoutRooms = (stateful: Stateful): BreakoutRooms =>
    toState(stateful)['features/breakout-rooms'].rooms;

export const getMainRoom = (stateful: Stateful): BreakoutRoom | undefined =>
    Object.values(getBreakoutRooms(stateful)).find(room => room.isMainRoom);

/** The key of the current room in the list of rooms. */
export const getCurrentRoomId = (stateful: Stateful): string | undefined => getCurrentConference(stateful)?.getName();

export const isInBreakoutRoom = (stateful: Stateful): boolean =>
    Boolean(getCurrentConference(stateful)?.getBreakoutRooms()?.isBreakoutRoom());
