/*
 * Offers joining, renaming and closing or removing a room as rows of a bottom sheet. The room is
 * looked up by id in the store, so an open sheet follows changes: once the last person has left,
 * the closing row becomes a removing one. Each row dispatches its own action and shares the step
 * that hides the sheet.
 */
import { createBreakoutRoomsEvent } from '../../analytics/events';
import { sendAnalytics } from '../../analytics/functions';
import { hideSheet, openDialog } from '../../base/dialog/actions';
import { BottomSheet } from '../../base/dialog/components/BottomSheet';
import { bottomSheetStyles } from '../../base/dialog/constants';
import { IconCloseLarge, IconEdit, IconRingGroup } from '../../base/icons/constants';
import { isLocalParticipantModerator } from '../../base/participants/functions';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import { ToolbarButton } from '../../base/toolbox/components/ToolbarButton';
import { closeBreakoutRoom, moveToRoom, removeBreakoutRoom } from '../actions';
import { getBreakoutRooms, isBreakoutRoomRenameAllowed } from '../functions';

/** What can be done with a room: people in it are sent back before it can be removed. */
export function RoomActionsSheet({ roomId }: { roomId: string }) {
    const dispatch = useDispatch();
    const room = useSelector(state => getBreakoutRooms(state)[roomId]);
    // A missing config section leaves joining visible, because the negation turns undefined into
    // true.
    const canJoin = useSelector(state => !state['features/base/config'].breakoutRooms?.hideJoinRoomButton);
    const canRename = useSelector(isBreakoutRoomRenameAllowed);
    const isModerator = useSelector(isLocalParticipantModerator);
    const row = { afterClick: () => dispatch(hideSheet()), showLabel: true, styles: bottomSheetStyles.buttons };

    // The room can vanish while its sheet is open. This return has to stay below the hooks, so
    // that their number and order are the same in each render.
    if (!room) {
        return null;
    }
    // Joining and removing address the room by jid, while closing and renaming use roomId, its key
    // in the list.
    const { isMainRoom, jid } = room;
    // Decides both the label and the action of the last row. With one occupant it closes the room,
    // and with none, or no participants map, it removes it.
    const isEmpty = Object.keys(room.participants ?? {}).length === 0;

    return (
        <BottomSheet>
            <ToolbarButton
                {...row}
                icon={IconRingGroup}
                label='breakoutRooms.actions.join'
                onClick={() => {
                    sendAnalytics(createBreakoutRoomsEvent('join'));
                    dispatch(moveToRoom(jid));
                }}
                visible={canJoin}
            />
            <ToolbarButton
                {...row}
                icon={IconEdit}
                label='breakoutRooms.actions.rename'
                onClick={() => dispatch(openDialog('RoomRenameDialog', { roomId }))}
                visible={canRename && !isMainRoom}
            />
            <ToolbarButton
                {...row}
                icon={IconCloseLarge}
                label={`breakoutRooms.actions.${isEmpty ? 'remove' : 'close'}`}
                onClick={() => dispatch(isEmpty ? removeBreakoutRoom(jid) : closeBreakoutRoom(roomId))}
                visible={isModerator && !isMainRoom}
            />
        </BottomSheet>
    );
}
