import { useTranslation } from 'react-i18next';

import { DialogFrame } from '../../base/dialog/components/DialogFrame';
import { useModalDialog } from '../../base/dialog/hooks';
import type { Dialogs } from '../../base/dialog/types';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import { sendMessage, setPrivateMessageRecipient } from '../actions';
import { getChat } from '../functions';
import { handleLobbyChatInitialized } from '../lobby';
import type { Recipient } from '../types';

/** Somebody wrote privately a moment ago: asks who is to get the answer. The back key sends it to nobody. */
export function ChatPrivacyDialog({ message, options, sender }: Dialogs['ChatPrivacyDialog']) {
    const { t } = useTranslation();
    const dispatch = useDispatch();
    const { cancel } = useModalDialog({});
    // A text of the host's may come while no chat is there to name whom the next ones are for.
    const { isOpen } = useSelector(getChat);

    const send = (recipient?: Recipient) => {
        // When this person has just left, nothing is sent, and the chat says so.
        if (isOpen && recipient?.lobby) {
            dispatch(handleLobbyChatInitialized(recipient.id));
        } else if (isOpen && recipient) {
            dispatch(setPrivateMessageRecipient(recipient));
        }
        const isSent = dispatch(sendMessage(message, { ...options, ignorePrivacy: true, recipient }));

        if (!isSent && recipient && options.field !== undefined) {
            // What is chosen for one person must not go back among what is for everybody.
            dispatch({ type: 'SET_CHAT_DRAFT', reader: options.field, text: '' });
            dispatch({ type: 'SET_CHAT_DRAFT', reader: recipient.id, text: message });
        }
        cancel();
    };

    return (
        <DialogFrame
            buttons={[
                { label: t('dialog.sendPrivateMessageCancel'), onPress: () => send(), testID: 'dialog.cancel' },
                { label: t('dialog.sendPrivateMessageOk'), onPress: () => send(sender), testID: 'dialog.confirm' }
            ]}
            description={t('dialog.sendPrivateMessage')}
            onBack={cancel}
        />
    );
}
