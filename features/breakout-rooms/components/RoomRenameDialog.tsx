import { TextInputDialog } from '../../base/dialog/components/TextInputDialog';
import { useDispatch } from '../../base/redux/hooks';
import { renameBreakoutRoom } from '../actions';

export function RoomRenameDialog({ jid, name = '' }: { jid: string; name?: string }) {
    const dispatch = useDispatch();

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
