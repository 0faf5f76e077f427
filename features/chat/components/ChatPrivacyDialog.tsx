import { ConfirmationDialog } from '../../base/dialog/components/ConfirmationDialog';
import type { Dialogs } from '../../base/dialog/types';
import { useDispatch } from '../../base/redux/hooks';
import { sendMessage, setPrivateMessageRecipient } from '../actions';

/** Somebody wrote privately a moment ago: asks who is to get the answer. */
export function ChatPrivacyDialog({ message, onSent, sender }: Dialogs['ChatPrivacyDialog']) {
    const dispatch = useDispatch();

    return (
        <ConfirmationDialog
            cancelLabel='dialog.sendPrivateMessageCancel'
            confirmLabel='dialog.sendPrivateMessageOk'
            descriptionKey='dialog.sendPrivateMessage'
            onCancel={() => void dispatch(sendMessage(message, { ignorePrivacy: true, onSent, recipient: undefined }))}
            onSubmit={() => {
                // When this person has just left, nothing is sent, and the chat says so.
                dispatch(setPrivateMessageRecipient(sender));
                dispatch(sendMessage(message, { onSent, recipient: sender }));

                return true;
            }}
        />
    );
}
