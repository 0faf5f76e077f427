/*
 * Asks a yes or no question. Labels and texts come in as translation keys and are translated here;
 * `useModalDialog` gets the remaining properties and gives back the handlers that `DialogFrame`
 * ties to the buttons and the back key.
 */
import { useTranslation } from 'react-i18next';

import { useModalDialog, useText } from '../hooks';
import type { ConfirmationDialogProps } from '../types';
import { DialogFrame } from './DialogFrame';

export function ConfirmationDialog({
    cancelLabel = 'dialog.confirmNo',
    children,
    confirmLabel = 'dialog.confirmYes',
    descriptionKey,
    isConfirmDestructive,
    isConfirmHidden,
    title,
    ...props
}: ConfirmationDialogProps) {
    const { t } = useTranslation();
    const text = useText();
    const { cancel, submit, submitting } = useModalDialog(props);

    // The back key does the same as the cancel button. Only confirming is barred while an answer
    // is being submitted; cancelling stays possible. A title may be a bare key or a key with
    // parameters.
    return (
        <DialogFrame
            buttons={[
                { label: t(cancelLabel), onPress: cancel, testID: 'dialog.cancel' },
                !isConfirmHidden && {
                    label: t(confirmLabel),
                    onPress: () => submit(undefined),
                    destructive: isConfirmDestructive,
                    disabled: props.okDisabled || submitting,
                    testID: 'dialog.confirm'
                }
            ]}
            description={text(descriptionKey)}
            onBack={cancel}
            title={typeof title === 'object' ? t(title.key, title.params) : title && t(title)}
        >
            {children}
        </DialogFrame>
    );
}
