/*
 * Shows one text and one button, both chosen by whether there is an `email`: the address with a
 * way to sign out, or a prompt with a way to sign in. It keeps no state; the callbacks do the
 * work, and the panel changes once its parent passes another `email`.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { IconGoogle } from '../../base/icons/constants';
import { AppTheme } from '../../base/theme/constants';
import { ThemedButton } from '../../base/ui/components/ThemedButton';
import { BUTTON_TYPES } from '../../base/ui/constants';

interface Props {
    /**
     * Undefined or empty, nobody counts as signed in.
     */
    email?: string;
    onSignIn: () => void;
    onSignOut: () => void;
}

/** Says who is signed in to Google, and lets them change that. */
export function GoogleAccountPanel({ email, onSignIn, onSignOut }: Props) {
    const { t } = useTranslation();

    return (
        <View style={styles.panel} testID='googleAccount'>
            <Text style={styles.text}>
                {email ? `${t('liveStreaming.signedInAs')} ${email}` : t('liveStreaming.signInCTA')}
            </Text>
            {email ? (
                <ThemedButton labelKey='liveStreaming.signOut' onClick={onSignOut} type={BUTTON_TYPES.SECONDARY} />
            ) : (
                <ThemedButton
                    icon={IconGoogle}
                    labelKey='liveStreaming.signIn'
                    onClick={onSignIn}
                    type={BUTTON_TYPES.PRIMARY}
                />
            )}
        </View>
    );
}

/**
 * Has to stand before `styles`, which reads it while the module loads.
 */
const { palette, spacing, typography } = AppTheme;

const styles = StyleSheet.create({
    panel: {
        gap: spacing[2]
    },
    text: {
        ...typography.bodyShortRegularLarge,
        color: palette.text01
    }
});
