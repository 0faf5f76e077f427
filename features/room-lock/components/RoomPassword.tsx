/*
 * Shows the lock of the current room in one of three ways: a form to set a password when there is
 * none, the password with copy and remove when it was set here, or a mere note with remove when
 * somebody else set it. Which one appears follows from the conference state alone, so a successful
 * lock or unlock changes the view without any call between the components. What is being typed
 * lives only in the form.
 */
import { type ReactNode, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { LOCKED_LOCALLY } from '../../base/conference/constants';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import { isWide } from '../../base/responsive-ui/functions';
import { AppTheme } from '../../base/theme/constants';
import { LabeledTextField } from '../../base/ui/components/LabeledTextField';
import { TapShield } from '../../base/ui/components/TapShield';
import { ThemedButton } from '../../base/ui/components/ThemedButton';
import { BUTTON_MODES, BUTTON_TYPES } from '../../base/ui/constants';
import { copyText } from '../../base/util/copyText';
import { lockRoom, unlockRoom } from '../actions';

/** The password of the room the user is in: to set, to hand on and to remove. */
export function RoomPassword() {
    const { t } = useTranslation();
    const dispatch = useDispatch();
    const { locked, password } = useSelector(state => state['features/base/conference']);
    // Only a password set from here is shown, selectable and copyable; for any other lock the user
    // just learns that it exists.
    const isOwn = locked === LOCKED_LOCALLY;

    // The form is mounted anew whenever the lock goes, so it starts closed and blank after a
    // password was removed.
    if (!locked) {
        return <NewPassword />;
    }

    return (
        <>
            <Text selectable={isOwn} style={styles.text}>
                {isOwn ? (
                    <>
                        <Text style={styles.bold}>{t('info.password')}</Text>
                        {password}
                    </>
                ) : (
                    t('passwordSetRemotely')
                )}
            </Text>
            <Buttons>
                <TextButton labelKey='dialog.Remove' onClick={() => dispatch(unlockRoom())} />
                {isOwn && password && <CopyButton key={password} text={password} />}
            </Buttons>
        </>
    );
}

/**
 * The label follows what copyText returns, so a copy that fails still offers to copy. The caller
 * uses the password as key: another password mounts a new button, which no longer claims to have
 * copied.
 */
function CopyButton({ text }: { text: string }) {
    const [isCopied, setCopied] = useState(false);

    return (
        <TextButton labelKey={isCopied ? 'dialog.copied' : 'dialog.copy'} onClick={() => setCopied(copyText(text))} />
    );
}

/**
 * Starts as a single button and opens into a field with its own buttons. The keyboard's submit key
 * and the add button both end in add, which hands the value to lockRoom.
 */
function NewPassword() {
    const { t } = useTranslation();
    const dispatch = useDispatch();
    const digits = useSelector(state => state['features/base/config'].roomPasswordNumberOfDigits);
    const [isOpen, setOpen] = useState(false);
    // A phone held sideways shows little more than the line that is typed into.
    const wide = useSelector(isWide);
    // True from sending the password until the room has answered.
    const [isBusy, setBusy] = useState(false);
    const [value, setValue] = useState('');
    // The check is repeated here because the submit key does not pass through the disabled state
    // of the button.
    const add = async () => {
        if (value && !isBusy) {
            setBusy(true);
            await dispatch(lockRoom(value));
            // If the room did not take the password, the form is still there with its text, and
            // the user can try again.
            setBusy(false);
        }
    };

    return isOpen ? (
        <View style={[styles.form, wide && styles.wideForm]}>
            <LabeledTextField
                accessibilityLabel={t('info.addPassword')}
                autoCapitalize='none'
                autoFocus
                clearable
                customStyles={{ container: styles.field }}
                keyboardType={digits ? 'number-pad' : undefined}
                maxLength={digits}
                onChange={text => {
                    // Pasted text or a hardware keyboard can bring letters in spite of the number
                    // pad. Since the field shows value, a refused change leaves it as it was:
                    // after "12", typing "a" still shows "12". An empty text matches too, so the
                    // field can be cleared.
                    if (!digits || /^\d*$/.test(text)) {
                        setValue(text);
                    }
                }}
                onSubmitEditing={add}
                placeholder={t('dialog.password')}
                testID='roomPassword'
                value={value}
            />
            <Buttons>
                <TextButton
                    labelKey='dialog.Cancel'
                    onClick={() => {
                        // Closing does not unmount this component, so the text would be back on
                        // the next opening if it stayed.
                        setValue('');
                        setOpen(false);
                    }}
                />
                <TextButton disabled={!value || isBusy} labelKey='dialog.add' onClick={add} />
            </Buttons>
        </View>
    ) : (
        <Buttons>
            <TextButton labelKey='info.addPassword' onClick={() => setOpen(true)} />
        </Buttons>
    );
}

/** One such row follows another in the same place. */
const Buttons = ({ children }: { children: ReactNode }) => (
    <View style={styles.buttons}>
        {children}
        <TapShield />
    </View>
);

const TextButton = (props: { disabled?: boolean; labelKey: string; onClick: () => void }) => (
    <ThemedButton mode={BUTTON_MODES.TEXT} type={BUTTON_TYPES.PRIMARY} {...props} />
);

const { palette, spacing, typography } = AppTheme;

/**
 * wideForm is laid over form: it turns the column into a row and keeps the gap.
 */
const styles = StyleSheet.create({
    bold: {
        fontWeight: 'bold'
    },
    buttons: {
        flexDirection: 'row',
        gap: spacing[2],
        justifyContent: 'flex-end',
        // The labels stand at the edge, not the room around them.
        marginRight: -spacing[3]
    },
    field: {
        flexGrow: 1
    },
    form: {
        gap: spacing[3]
    },
    text: {
        ...typography.bodyLongRegular,
        color: palette.text01
    },
    wideForm: {
        alignItems: 'center',
        flexDirection: 'row'
    }
});
