import type { BreakoutRoomInfo } from 'lib-virel-meet';

export type BreakoutRoom = BreakoutRoomInfo;

/** By room id, in the order in which the deployment told them. */
export type BreakoutRooms = Record<string, BreakoutRoom>;

export interface BreakoutRoomsState {
    /** How many rooms the deployment has made so far; default names count from it. */
    roomCounter: number;
    rooms: BreakoutRooms;
}

declare module '../base/redux/types' {
    interface RootState {
        'features/breakout-rooms': BreakoutRoomsState;
    }
    interface Actions {
        _RESET_BREAKOUT_ROOMS: {};
        _UPDATE_ROOM_COUNTER: { roomCounter: number };
        UPDATE_BREAKOUT_ROOMS: { rooms: BreakoutRooms; roomCounter: number };
    }
}

declare module '../base/dialog/types' {
    interface Dialogs {
        RoomRenameDialog: { roomId: string };
    }
    interface Sheets {
        RoomActionsSheet: { roomId: string };
        SendToRoomSheet: { participantJid: string; participantName: string; roomId: string };
    }
}
