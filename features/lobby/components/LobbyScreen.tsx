/*
 * Switches between two forms inside one pre-meeting frame: knocking under a name, and entering the
 * password. LobbyScreen holds which form shows and the way back, while progress and refusals come
 * from the Redux state that the lobby actions and middleware change. A knock first stores the name
 * in the settings, then dispatches startKnocking, and the form turns into a waiting notice once
 * the state says so. A refused password comes back as passwordJoinFailed, which the password form
 * shows as an error.
 */
import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { conferenceWillJoin } from '../../base/conference/actions';
import { getLocalParticipant } from '../../base/participants/functions';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import { updateSettings } from '../../base/settings/actions';
import { AppTheme } from '../../base/theme/constants';
import { LabeledTextField } from '../../base/ui/components/LabeledTextField';
import { LoadingIndicator } from '../../base/ui/components/LoadingIndicator';
import { TapShield } from '../../base/ui/components/TapShield';
import { ThemedButton } from '../../base/ui/components/ThemedButton';
import { BUTTON_TYPES } from '../../base/ui/constants';
import { useBackKey } from '../../base/ui/hooks';
import { hasDisplayName } from '../../display-name/functions';
import { navigate } from '../../mobile/navigation/lobbyNavigation';
import { screen } from '../../mobile/navigation/routes';
import { PreMeetingScreen } from '../../prejoin/components/PreMeetingScreen';
import { preJoinStyles } from '../../prejoin/styles';
import { cancelKnocking, joinWithPassword, setPasswordJoinFailed, startKnocking } from '../actions';
import { isPasswordOffered } from '../functions';

const { palette, spacing, typography } = AppTheme;

/** Where the user waits until a moderator lets them in, unless they know the meeting's password. */
export function LobbyScreen() {
    // Kept here and not in Redux, so a freshly mounted screen starts with the knocking form.
    const [withPassword, setWithPassword] = useState(false);
    const dispatch = useDispatch();
    // False while the chat lies on top in the same stack. The back key handler below is then off,
    // so that going back from the chat doesn't cancel the knocking.
    const isFocused = useIsFocused();
    const membersOnly = useSelector(state => state['features/base/conference'].membersOnly);
    // Shared by the form's back button and the back key, so both leave the same state behind. The
    // refusal is cleared first: it lives in Redux and would otherwise still mark the field as
    // wrong the next time the password form opens.
    const goWithoutPassword = () => {
        dispatch(setPasswordJoinFailed(false));
        // There is a conference to return to only if one has been refused as members only; without
        // it the form is switched and nothing else happens.
        if (membersOnly) {
            dispatch(conferenceWillJoin(membersOnly));
        }
        setWithPassword(false);
    };

    // Back undoes one step at a time: from the password form to the knocking form, and from there
    // out of the lobby.
    useBackKey(() => (withPassword ? goWithoutPassword() : dispatch(cancelKnocking())), isFocused);

    return (
        <PreMeetingScreen>
            {withPassword ? (
                <PasswordForm onBack={goWithoutPassword} />
            ) : (
                <KnockForm onEnterPassword={() => setWithPassword(true)} />
            )}
        </PreMeetingScreen>
    );
}

/**
 * Before the knock it shows the name field and the button, afterwards the waiting notice and, if a
 * lobby chat is active, the way to it. The password stays on offer in both states, so somebody who
 * waits can still switch.
 */
function KnockForm({ onEnterPassword }: { onEnterPassword: () => void }) {
    const { t } = useTranslation();
    const dispatch = useDispatch();
    const knocking = useSelector(state => state['features/lobby'].knocking);
    const hasChat = useSelector(state => state['features/chat'].isLobbyChatActive);
    const offersPassword = useSelector(isPasswordOffered);
    // useState takes the stored name for the first render only, so later changes of the
    // participant don't overwrite what is being typed. Coming back from the password form mounts
    // this form anew and reads the stored name again.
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
                            // The local copy drives the field and the check of the button.
                            setName(displayName);
                            // Stored with each change because startKnocking is called without a
                            // name: it has to be in the settings before the button is pressed.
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
                    type={BUTTON_TYPES.PRIMARY}
                />
            )}
            <TapShield shows={knocking} />
        </>
    );
}

/**
 * What is typed stays in local state and is lost when the form is left. The outcome of an attempt
 * isn't returned by join but arrives through passwordJoinFailed.
 */
function PasswordForm({ onBack }: { onBack: () => void }) {
    const { t } = useTranslation();
    const dispatch = useDispatch();
    const wasRefused = useSelector(state => state['features/lobby'].passwordJoinFailed);
    const [password, setPassword] = useState('');
    // Submitting from the keyboard doesn't pass through the disabled button, so an empty password
    // has to be stopped here too.
    const join = () => {
        if (password) {
            dispatch(joinWithPassword(password));
        }
    };

    // Empties the field when a refusal arrives, which also disables the join button until
    // something new is typed. It depends on wasRefused alone, so typing after the refusal doesn't
    // trigger it again.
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
                onClick={onBack}
                style={preJoinStyles.control}
                type={BUTTON_TYPES.TERTIARY}
            />
            <TapShield />
        </>
    );
}

const styles = StyleSheet.create({
    refusal: {
        ...typography.bodyShortRegular,
        color: palette.textError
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
