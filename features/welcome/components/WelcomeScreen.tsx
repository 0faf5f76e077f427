/*
 * A plain start screen: a hint, one field and a join button. The text lives in local state and
 * goes to appNavigate from the button or the go key. Unlike the page with tabs, it suggests no
 * names, warns about none and shows no progress.
 */
import { useNavigation } from '@react-navigation/native';
import { useLayoutEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text } from 'react-native';

import { appNavigate } from '../../app/actions';
import { useDispatch } from '../../base/redux/hooks';
import { AppTheme } from '../../base/theme/constants';
import { LabeledTextField } from '../../base/ui/components/LabeledTextField';
import { ScreenContainer } from '../../base/ui/components/ScreenContainer';
import { ThemedButton } from '../../base/ui/components/ThemedButton';
import { BUTTON_TYPES } from '../../base/ui/constants';

const { palette, spacing, typography } = AppTheme;

/** The start for hosts that leave the choice of a meeting to the user. */
export function WelcomeScreen() {
    const dispatch = useDispatch();
    const navigation = useNavigation();
    const { t } = useTranslation();
    const [room, setRoom] = useState('');

    // Set before painting, and again when the translation function changes, so the title follows
    // the language.
    useLayoutEffect(() => navigation.setOptions({ title: t('welcomepage.headerTitle') } as object), [navigation, t]);

    const join = () => {
        // The go key doesn't pass through the button, so its disabled state isn't enough and the
        // check is repeated here. Trimming serves only the check: '  ' does nothing, while ' daily
        // ' is handed on as typed.
        if (room.trim()) {
            dispatch(appNavigate(room));
        }
    };

    // The field is controlled: each change goes through setRoom and draws the screen again, which
    // also enables the button as soon as there is more than blanks.
    return (
        <ScreenContainer style={styles.content}>
            <Text style={styles.hint}>{t('welcomepage.roomnameHint')}</Text>
            <LabeledTextField
                accessibilityLabel={t('welcomepage.accessibilityLabel.roomname')}
                autoCapitalize='none'
                onChange={setRoom}
                onSubmitEditing={join}
                placeholder={t('welcomepage.roomname')}
                returnKeyType='go'
                value={room}
            />
            <ThemedButton
                accessibilityLabel='welcomepage.accessibilityLabel.join'
                disabled={!room.trim()}
                labelKey='welcomepage.join'
                onClick={join}
                style={styles.join}
                type={BUTTON_TYPES.PRIMARY}
            />
        </ScreenContainer>
    );
}

/**
 * The content fills the screen, and the margins alone set the distances between hint, field and
 * button.
 */
const styles = StyleSheet.create({
    content: {
        flex: 1,
        padding: spacing[3]
    },
    hint: {
        ...typography.bodyShortRegularLarge,
        color: palette.text02,
        marginBottom: spacing[3]
    },
    join: {
        marginTop: spacing[3]
    }
});
