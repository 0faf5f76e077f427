import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { conferenceWillJoin } from '../../base/conference/actions';
import { getLocalParticipant } from '../../base/participants/functions';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import { isWide } from '../../base/responsive-ui/functions';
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
import { LargeVideo } from '../../large-video/components/LargeVideo';
import { navigate } from '../../mobile/navigation/lobbyNavigation';
import { screen } from '../../mobile/navigation/routes';
import { RoomName } from '../../prejoin/components/RoomName';
import { preJoinStyles } from '../../prejoin/styles';
import { AudioMuteButton } from '../../toolbox/components/AudioMuteButton';
import { VideoMuteButton } from '../../toolbox/components/VideoMuteButton';
import { cancelKnocking, joinWithPassword, setPasswordJoinFailed, startKnocking } from '../actions';
import { isPasswordOffered } from '../functions';

const { palette, spacing, typography } = AppTheme;

/** Where the user waits until a moderator lets them in, unless they know the meeting's password. */
export function LobbyScreen() {
    const [withPassword, setWithPassword] = useState(false);
    const dispatch = useDispatch();
    const isFocused = useIsFocused();
    const wide = useSelector(isWide);

    useBackKey(() => dispatch(cancelKnocking()), isFocused);

    return (
        <ScreenContainer safeAreaInsets={['right']} style={preJoinStyles.screen}>
            <BrandingImageBackground />
            {isFocused && (
                <View style={wide ? preJoinStyles.largeVideoWide : preJoinStyles.largeVideoNarrow}>
                    <LargeVideo />
                    <RoomName />
                </View>
            )}
            <View style={wide ? preJoinStyles.contentWide : preJoinStyles.contentNarrow}>
                <ScrollView
                    contentContainerStyle={styles.content}
                    keyboardShouldPersistTaps='handled'
                    style={styles.scroller}
                >
                    <View style={preJoinStyles.toolbox}>
                        <AudioMuteButton />
                        <VideoMuteButton />
                    </View>
                    {withPassword ? (
                        <PasswordForm onBack={() => setWithPassword(false)} />
                    ) : (
                        <KnockForm onEnterPassword={() => setWithPassword(true)} />
                    )}
                </ScrollView>
            </View>
        </ScreenContainer>
    );
}

function KnockForm({ onEnterPassword }: { onEnterPassword: () => void }) {
    const { t } = useTranslation();
    const dispatch = useDispatch();
    const knocking = useSelector(state => state['features/lobby'].knocking);
    const hasChat = useSelector(state => state['features/chat'].isLobbyChatActive);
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
                        customStyles={{ container: preJoinStyles.control, input: preJoinStyles.input }}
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
                        style={preJoinStyles.control}
                        type={BUTTON_TYPES.PRIMARY}
                    />
                </>
            )}
            {knocking && hasChat && (
                <ThemedButton
                    labelKey='toolbar.openChat'
                    onClick={() => navigate(screen.lobby.chat)}
                    style={preJoinStyles.control}
                    type={BUTTON_TYPES.PRIMARY}
                />
            )}
            {offersPassword && (
                <ThemedButton
                    labelKey='lobby.enterPasswordButton'
                    onClick={onEnterPassword}
                    style={preJoinStyles.control}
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
                customStyles={{ container: preJoinStyles.control, input: preJoinStyles.input }}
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
                style={preJoinStyles.control}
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
                style={preJoinStyles.control}
                type={BUTTON_TYPES.TERTIARY}
            />
        </>
    );
}

const styles = StyleSheet.create({
    content: {
        alignItems: 'center',
        flexGrow: 1,
        gap: spacing[2],
        justifyContent: 'center'
    },
    refusal: {
        ...typography.bodyShortRegular,
        color: palette.textError
    },
    scroller: {
        flexGrow: 0,
        width: '100%'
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
        gap: spacing[2],
        paddingVertical: spacing[2]
    }
});
