/*
 * Builds the main settings page from the row lists of `rows.ts`, which hold the behaviour of the
 * switches, while this code decides which sections appear. The server and the start options show
 * on the start page only, notices only when there are some to switch, and moderator options only
 * while the selector allows them. The profile card and the language button lead to the other
 * screens of the settings navigator, and the legal links leave the app's own screens through
 * `Linking`.
 */
import { Linking, Text, View } from 'react-native';

import { ParticipantAvatar } from '../../base/avatar/components/ParticipantAvatar';
import { getLegalUrls } from '../../base/config/functions';
import { host } from '../../base/host/modules';
import { IconView } from '../../base/icons/components/IconView';
import { IconArrowRight } from '../../base/icons/constants';
import { getLocalParticipant } from '../../base/participants/functions';
import { useSelector } from '../../base/redux/hooks';
import type { RootState } from '../../base/redux/types';
import { AppTheme } from '../../base/theme/constants';
import { Container } from '../../base/ui/components/Container';
import { Divider } from '../../base/ui/components/Divider';
import { ThemedButton } from '../../base/ui/components/ThemedButton';
import { BUTTON_TYPES } from '../../base/ui/constants';
import { screen } from '../../mobile/navigation/routes';
import { navigate } from '../../mobile/navigation/settingsNavigation';
import { getNotificationsMap, shouldShowModeratorSettings } from '../functions';
import { advancedRows, conferenceRows, generalRows, moderatorRows, noticeRow, soundRows } from '../rows';
import { AVATAR_SIZE, settingsStyles } from '../styles';
import { LanguageButton } from './LanguageButton';
import { ServerURLField } from './ServerURLField';
import { SettingSwitches } from './SettingSwitches';
import { SettingsScreen } from './SettingsScreen';
import { SettingsFormRow, SettingsFormSection } from './SettingsSection';

/**
 * `getNotificationsMap` builds a new object at each call, which as a selector result would look
 * changed after every action. Joined into a string, equal keys compare as equal: a map with keys
 * `a` and `b` gives "a,b" whatever their values, so flipping a notice doesn't render the whole
 * page again. The keys must not contain a comma, since the page splits the string at commas.
 */
const getNoticeKeys = (state: RootState) => Object.keys(getNotificationsMap(state)).join();

/**
 * Stands inside the condition of each optional section, so that a hidden section leaves no stray
 * line behind.
 */
const SectionDivider = () => <Divider style={settingsStyles.divider} />;

export function SettingsMainView({ isInWelcomePage }: { isInWelcomePage?: boolean }) {
    // Follows the store, so the section comes and goes while the page is open, for instance when
    // the user gains or loses the moderator role.
    const isModerator = useSelector(shouldShowModeratorSettings);
    // An empty string means that there are no notices. It has to be tested before the split,
    // because `''.split(',')` gives one empty key and would draw a switch without a name.
    const notices = useSelector(getNoticeKeys);

    return (
        <SettingsScreen isInWelcomePage={isInWelcomePage}>
            <ProfileCard />
            <SettingsFormSection>
                <SettingSwitches rows={generalRows} />
                <SettingsFormRow label='settings.language'>
                    <LanguageButton />
                </SettingsFormRow>
            </SettingsFormSection>
            {isInWelcomePage && (
                <>
                    <SectionDivider />
                    <SettingsFormSection label='settingsView.conferenceSection'>
                        <ServerURLField />
                        <SettingSwitches rows={conferenceRows} />
                    </SettingsFormSection>
                </>
            )}
            <SectionDivider />
            <SettingsFormSection label='settings.playSounds'>
                <SettingSwitches rows={soundRows} />
            </SettingsFormSection>
            {notices !== '' && (
                <>
                    <SectionDivider />
                    <SettingsFormSection label='notify.displayNotifications'>
                        <SettingSwitches rows={notices.split(',').map(noticeRow)} />
                    </SettingsFormSection>
                </>
            )}
            {isModerator && (
                <>
                    <SectionDivider />
                    <SettingsFormSection label='settings.moderatorOptions'>
                        <SettingSwitches rows={moderatorRows} />
                    </SettingsFormSection>
                </>
            )}
            <SectionDivider />
            <SettingsFormSection label='settingsView.advanced'>
                <SettingSwitches rows={advancedRows} />
            </SettingsFormSection>
            <SectionDivider />
            <BuildInformation />
            <SectionDivider />
            <LegalLinksRow />
        </SettingsScreen>
    );
}

/**
 * Shows the stored display name, not the draft of the profile screen, so it changes only once that
 * draft is applied.
 */
function ProfileCard() {
    // Selecting the id instead of the participant spares a render when something else about the
    // participant changes.
    const id = useSelector(state => getLocalParticipant(state)?.id);
    const name = useSelector(state => state['features/base/settings'].displayName);

    return (
        <Container
            onClick={() => navigate(screen.settings.profile)}
            style={settingsStyles.profileCard}
            testID='settingsView.profileSection'
        >
            <ParticipantAvatar participantId={id} size={AVATAR_SIZE} />
            <Text numberOfLines={2} style={settingsStyles.profileName}>
                {name}
            </Text>
            <IconView color={AppTheme.palette.icon01} size={24} src={IconArrowRight} />
        </Container>
    );
}

/**
 * Reads the values from the host's module rather than the store, and needs no selector because
 * nothing here subscribes to changes.
 */
function BuildInformation() {
    // Version "1.2.3" with build number "45" reads "1.2.3 build 45".
    const { buildNumber, sdkVersion, version } = host.AppInfo;

    return (
        <SettingsFormSection label='settingsView.buildInfoSection'>
            <SettingsFormRow label='settingsView.version'>
                <Text style={settingsStyles.rowValue}>{`${version} build ${buildNumber}`}</Text>
            </SettingsFormRow>
            <SettingsFormRow label='settingsView.sdkVersion'>
                <Text style={settingsStyles.rowValue}>{sdkVersion}</Text>
            </SettingsFormRow>
        </SettingsFormSection>
    );
}

/**
 * Each `page` is a key of the object that `getLegalUrls` returns, so a misspelt one fails to
 * compile.
 */
const LegalLinksRow = () => (
    <View style={settingsStyles.links}>
        <LegalLink labelKey='settingsView.help' page='helpCentre' />
        <LegalLink labelKey='settingsView.terms' page='terms' />
        <LegalLink labelKey='settingsView.privacy' page='privacy' />
    </View>
);

/**
 * Takes its address from the state at render time, so a change of the configured links reaches the
 * button without reopening the page.
 */
function LegalLink({ labelKey, page }: { labelKey: string; page: keyof ReturnType<typeof getLegalUrls> }) {
    const url = useSelector(state => getLegalUrls(state)[page]);

    return (
        <ThemedButton
            labelKey={labelKey}
            onClick={() => Linking.openURL(url)}
            style={settingsStyles.link}
            type={BUTTON_TYPES.TERTIARY}
        />
    );
}
