/*
 * Asks for one line of text. The typed value lives here, starting from `initialValue`, and goes to
 * `useModalDialog` only on confirming. OK and the keyboard's submit key share one check, so
 * neither sends a value the other would refuse.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';

import { LabeledTextField } from '../../ui/components/LabeledTextField';
import { useModalDialog, useText } from '../hooks';
import type { TextInputDialogProps } from '../types';
import { DialogFrame } from './DialogFrame';

export function TextInputDialog({
    descriptionKey,
    disableCancel,
    initialValue = '',
    messageKey,
    textInputProps,
    titleKey,
    validateInput,
    ...props
}: TextInputDialogProps) {
    const { t } = useTranslation();
    const text = useText();
    const { cancel, submit, submitting } = useModalDialog<string>(props);
    const [value, setValue] = useState(initialValue);
    // Without `validateInput` whatever is typed will do, even nothing. With a check for more than
    // 3 characters, "red" disables OK and "blue" enables it.
    const acceptable = !props.okDisabled && !submitting && (validateInput?.(value) ?? true);
    const confirm = () => {
        // The keyboard's submit key doesn't pass through the disabled button, so the check is
        // needed here too.
        if (acceptable) {
            submit(value);
        }
    };

    // `textInputProps` is spread last, so a caller can replace the field's properties, including
    // `onChange` and `value`, which would cut it off from the state here.
    return (
        <DialogFrame
            buttons={[
                !disableCancel && { label: t('dialog.Cancel'), onPress: cancel, testID: 'dialog.cancel' },
                { label: t('dialog.Ok'), onPress: confirm, disabled: !acceptable, testID: 'dialog.confirm' }
            ]}
            description={text(descriptionKey)}
            message={messageKey && t(messageKey)}
            onBack={cancel}
            title={titleKey && t(titleKey)}
        >
            <LabeledTextField
                accessibilityLabel={t(titleKey ?? messageKey ?? '')}
                autoFocus
                onChange={setValue}
                onSubmitEditing={confirm}
                testID='dialog.field'
                value={value}
                {...textInputProps}
            />
        </DialogFrame>
    );
}
