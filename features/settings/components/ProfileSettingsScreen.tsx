/*
 * Edits the name and e-mail address in a local draft, which starts from the stored settings and
 * goes back to the store in one action. The header is set up separately: it offers login or logout
 * where the server has accounts, and those act at once without touching the draft.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Text, View } from 'react-native';

import { login, logout } from '../../authentication/actions';
import { ParticipantAvatar } from '../../base/avatar/components/ParticipantAvatar';
import { HOSTED_SERVICE_DOMAIN } from '../../base/config/build';
import { getLocalParticipant } from '../../base/participants/functions';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import { isLow } from '../../base/responsive-ui/functions';
import { updateSettings } from '../../base/settings/actions';
import { LabeledTextField } from '../../base/ui/components/LabeledTextField';
import { ThemedButton } from '../../base/ui/components/ThemedButton';
import { BUTTON_TYPES } from '../../base/ui/constants';
import { screen } from '../../mobile/navigation/routes';
import { goBack, navigate } from '../../mobile/navigation/settingsNavigation';
import { useScreenHeader } from '../../mobile/navigation/useScreenHeader';
import { AVATAR_SIZE, settingsStyles } from '../styles';
import { SettingsScreen } from './SettingsScreen';
import { SettingsFormSection } from './SettingsSection';

/** The user's name and e-mail address. Nothing changes before "Apply". */
export function ProfileSettingsScreen({ isInWelcomePage }: { isInWelcomePage?: boolean }) {
    const dispatch = useDispatch();
    const { t } = useTranslation();
    // While this holds, the avatar is left out, which leaves more of the screen to the fields.
    const low = useSelector(isLow);
    // Undefined as long as the state has no local participant, and then the avatar gets no id.
    const participantId = useSelector(state => getLocalParticipant(state)?.id);
    const settings = useSelector(state => state['features/base/settings']);
    // `authLogin` may be unset. Reduced to a boolean, it makes the screen render again when the
    // login state flips, not when one login replaces another.
    const isLoggedIn = useSelector(state => Boolean(state['features/base/conference'].authLogin));
    // True for any host whose name doesn't contain the hosted service's domain. Without a
    // `locationURL` the optional chain gives undefined, which the negation turns into true, so the
    // server then counts as one with accounts.
    const hasAccounts = useSelector(
        state => !state['features/base/connection'].locationURL?.hostname.includes(HOSTED_SERVICE_DOMAIN)
    );
    // The stored value is read for the first render only. A later change of the settings in the
    // store doesn't overwrite what the user is typing, and leaving without applying drops the
    // draft.
    const [displayName, setDisplayName] = useState(settings.displayName ?? '');
    const [email, setEmail] = useState(settings.email ?? '');

    // No action on the start page or on a server without accounts. Otherwise `isLoggedIn` picks
    // logout or login.
    useScreenHeader({
        action:
            isInWelcomePage || !hasAccounts
                ? undefined
                : isLoggedIn
                  ? { labelKey: 'toolbar.logout', onPress: () => dispatch(logout()) }
                  : { labelKey: 'toolbar.login', onPress: () => dispatch(login()) },
        onBack: goBack
    });

    // Shared by the button and by the submit key of both fields, so submitting the name also
    // stores the e-mail address as it stands.
    const apply = () => {
        // A cleared field is stored as an empty string, not as undefined.
        dispatch(updateSettings({ displayName, email }));
        navigate(screen.settings.main);
    };

    return (
        <SettingsScreen isInWelcomePage={isInWelcomePage}>
            {!low && (
                <View style={settingsStyles.profileAvatar}>
                    <ParticipantAvatar participantId={participantId} size={AVATAR_SIZE} />
                </View>
            )}
            <SettingsFormSection>
                <LabeledTextField
                    customStyles={{ container: settingsStyles.field }}
                    label={t('settingsView.displayName')}
                    onChange={setDisplayName}
                    onSubmitEditing={apply}
                    placeholder={t('settingsView.displayNamePlaceholderText')}
                    testID='settingsView.displayName'
                    textContentType='name'
                    value={displayName}
                />
                <LabeledTextField
                    autoCapitalize='none'
                    customStyles={{ container: settingsStyles.field }}
                    keyboardType='email-address'
                    label={t('settingsView.email')}
                    onChange={setEmail}
                    onSubmitEditing={apply}
                    placeholder={t('settingsView.emailPlaceholderText')}
                    testID='settingsView.email'
                    textContentType='emailAddress'
                    value={email}
                />
                <Text style={settingsStyles.note}>{t('settingsView.gavatarMessage')}</Text>
            </SettingsFormSection>
            <ThemedButton
                labelKey='settingsView.apply'
                onClick={apply}
                style={settingsStyles.apply}
                type={BUTTON_TYPES.PRIMARY}
            />
        </SettingsScreen>
    );
}
