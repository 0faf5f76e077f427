/*
 * Tells the user something that can only be acknowledged. There is no cancel button, and the back
 * key runs the same `confirm` as OK, so either way out goes through `submit` and the caller's
 * `onSubmit` need not tell them apart.
 */
import { useTranslation } from 'react-i18next';

import { useModalDialog, useText } from '../hooks';
import type { MessageDialogProps } from '../types';
import { DialogFrame } from './DialogFrame';

export function MessageDialog({ contentKey, ...props }: MessageDialogProps) {
    const { t } = useTranslation();
    const text = useText();
    const { submit, submitting } = useModalDialog(props);
    const confirm = () => submit(undefined);

    return (
        <DialogFrame
            buttons={[
                {
                    label: t('dialog.Ok'),
                    onPress: confirm,
                    disabled: props.okDisabled || submitting,
                    testID: 'dialog.confirm'
                }
            ]}
            description={text(contentKey)}
            onBack={confirm}
        />
    );
}
