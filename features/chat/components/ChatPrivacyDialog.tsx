import { useTranslation } from 'react-i18next';

import { DialogFrame } from '../../base/dialog/components/DialogFrame';
import { useModalDialog } from '../../base/dialog/hooks';
import type { Dialogs } from '../../base/dialog/types';
import { useDispatch } from '../../base/redux/hooks';
import { sendMessage, setPrivateMessageRecipient } from '../actions';
import type { Recipient } from '../types';

/** Somebody wrote privately a moment ago: asks who is to get the answer. The back key sends it to nobody. */
export function ChatPrivacyDialog({ message, onSent, sender }: Dialogs['ChatPrivacyDialog']) {
    const { t } = useTranslation();
    const dispatch = useDispatch();
    const { cancel } = useModalDialog({});

    const send = (recipient?: Recipient) => {
        if (recipient) {
            // When this person has just left, nothing is sent, and the chat says so.
            dispatch(setPrivateMessageRecipient(recipient));
        }
        dispatch(sendMessage(message, { ignorePrivacy: true, onSent, recipient }));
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
