import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { conferenceWillJoin } from '../../base/conference/actions';
import { getConferenceName } from '../../base/conference/functions';
import { getLocalParticipant } from '../../base/participants/functions';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import { updateSettings } from '../../base/settings/actions';
import { AppTheme } from '../../base/theme/constants';
import { LabeledTextField } from '../../base/ui/components/LabeledTextField';
import { LoadingIndicator } from '../../base/ui/components/LoadingIndicator';
import { ScreenContainer } from '../../base/ui/components/ScreenContainer';
import { ThemedButton } from '../../base/ui/components/ThemedButton';
import { BUTTON_TYPES } from '../../base/ui/constants';
import { useBackKey } from '../../base/ui/hooks';
import { hasDisplayName } from '../../display-name/functions';
import { BrandingImageBackground } from '../../dynamic-branding/components/BrandingImageBackground';
import { cancelKnocking, joinWithPassword, setPasswordJoinFailed, startKnocking } from '../actions';
import { isPasswordOffered } from '../functions';

const { palette, spacing, typography } = AppTheme;

/** Where the user waits until a moderator lets them in, unless they know the meeting's password. */
export function LobbyScreen() {
    const [withPassword, setWithPassword] = useState(false);
    const dispatch = useDispatch();
    const roomName = useSelector(getConferenceName);

    useBackKey(() => dispatch(cancelKnocking()));

    return (
        <ScreenContainer>
            <BrandingImageBackground />
            <ScrollView contentContainerStyle={styles.content} keyboardShouldPersistTaps='handled'>
                <Text accessibilityRole='header' numberOfLines={2} style={styles.roomName}>
                    {roomName}
                </Text>
                {withPassword ? (
                    <PasswordForm onBack={() => setWithPassword(false)} />
                ) : (
                    <KnockForm onEnterPassword={() => setWithPassword(true)} />
                )}
            </ScrollView>
        </ScreenContainer>
    );
}

function KnockForm({ onEnterPassword }: { onEnterPassword: () => void }) {
    const { t } = useTranslation();
    const dispatch = useDispatch();
    const knocking = useSelector(state => state['features/lobby'].knocking);
    const offersPassword = useSelector(isPasswordOffered);
    const [name, setName] = useState(useSelector(getLocalParticipant)?.name ?? '');

    return (
        <>
            {knocking ? (
                <View accessibilityLiveRegion='polite' style={styles.waiting}>
                    <Text style={styles.title}>{t('lobby.joiningTitle')}</Text>
                    <LoadingIndicator />
                    <Text style={styles.text}>{t('lobby.joiningMessage')}</Text>
                </View>
            ) : (
                <>
                    <LabeledTextField
                        accessibilityLabel={t('lobby.nameField')}
                        onChange={displayName => {
                            setName(displayName);
                            dispatch(updateSettings({ displayName }));
                        }}
                        placeholder={t('lobby.nameField')}
                        testID='lobby.nameField'
                        value={name}
                    />
                    <ThemedButton
                        disabled={!hasDisplayName(name)}
                        labelKey='lobby.knockButton'
                        onClick={() => dispatch(startKnocking())}
                        type={BUTTON_TYPES.PRIMARY}
                    />
                </>
            )}
            {offersPassword && (
                <ThemedButton
                    labelKey='lobby.enterPasswordButton'
                    onClick={onEnterPassword}
                    type={BUTTON_TYPES.TERTIARY}
                />
            )}
        </>
    );
}

function PasswordForm({ onBack }: { onBack: () => void }) {
    const { t } = useTranslation();
    const dispatch = useDispatch();
    const membersOnly = useSelector(state => state['features/base/conference'].membersOnly);
    const wasRefused = useSelector(state => state['features/lobby'].passwordJoinFailed);
    const [password, setPassword] = useState('');
    const join = () => {
        if (password) {
            dispatch(joinWithPassword(password));
        }
    };

    useEffect(() => {
        if (wasRefused) {
            setPassword('');
        }
    }, [wasRefused]);

    return (
        <>
            <LabeledTextField
                accessibilityLabel={t('lobby.enterPasswordButton')}
                autoCapitalize='none'
                autoFocus
                error={wasRefused}
                onChange={setPassword}
                onSubmitEditing={join}
                placeholder={t('lobby.enterPasswordButton')}
                secureTextEntry
                testID='lobby.password'
                value={password}
            />
            {wasRefused && (
                <Text accessibilityLiveRegion='polite' style={styles.refusal}>
                    {t('lobby.invalidPassword')}
                </Text>
            )}
            <ThemedButton
                disabled={!password}
                labelKey='lobby.passwordJoinButton'
                onClick={join}
                type={BUTTON_TYPES.PRIMARY}
            />
            <ThemedButton
                labelKey='lobby.backToKnockModeButton'
                onClick={() => {
                    dispatch(setPasswordJoinFailed(false));
                    if (membersOnly) {
                        dispatch(conferenceWillJoin(membersOnly));
                    }
                    onBack();
                }}
                type={BUTTON_TYPES.TERTIARY}
            />
        </>
    );
}

const styles = StyleSheet.create({
    content: {
        alignSelf: 'center',
        flexGrow: 1,
        gap: spacing[3],
        justifyContent: 'center',
        maxWidth: 352 + 2 * spacing[3],
        padding: spacing[3],
        width: '100%'
    },
    refusal: {
        ...typography.bodyShortRegular,
        color: palette.textError
    },
    roomName: {
        ...typography.heading5,
        color: palette.text01,
        marginBottom: spacing[3],
        textAlign: 'center'
    },
    text: {
        ...typography.bodyShortRegularLarge,
        color: palette.text02,
        textAlign: 'center'
    },
    title: {
        ...typography.heading6,
        color: palette.text01,
        textAlign: 'center'
    },
    waiting: {
        gap: spacing[3],
        marginBottom: spacing[3]
    }
});
