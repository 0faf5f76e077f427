/*
 * Asks for a new name for a room, starting from its trimmed present name and refusing input that
 * is blank after trimming.
 */
import { TextInputDialog } from '../../base/dialog/components/TextInputDialog';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import { renameBreakoutRoom } from '../actions';
import { getBreakoutRooms } from '../functions';

export function RoomRenameDialog({ roomId }: { roomId: string }) {
    const dispatch = useDispatch();
    // The room may disappear before the dialog does, and the empty object keeps the destructuring
    // from throwing then.
    const { jid = '', name = '' } = useSelector(state => getBreakoutRooms(state)[roomId]) ?? {};

    return (
        <TextInputDialog
            descriptionKey='dialog.renameBreakoutRoomTitle'
            initialValue={name.trim()}
            onSubmit={newName => {
                dispatch(renameBreakoutRoom(jid, newName));
            }}
            validateInput={newName => newName.trim() !== ''}
        />
    );
}
