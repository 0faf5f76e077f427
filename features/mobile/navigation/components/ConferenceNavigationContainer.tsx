import { NavigationContainer, NavigationIndependentTree } from '@react-navigation/native';
import { createStackNavigator, type StackNavigationOptions } from '@react-navigation/stack';
import type { ComponentType } from 'react';
import { useTranslation } from 'react-i18next';

import { arePollsDisabled } from '../../../base/conference/functions';
import { useSelector } from '../../../base/redux/hooks';
import { isLow } from '../../../base/responsive-ui/functions';
import { BreakoutRoomsScreen } from '../../../breakout-rooms/components/BreakoutRoomsScreen';
import { CarModeScreen } from '../../../car-mode/components/CarModeScreen';
import { ChatScreen } from '../../../chat/components/ChatScreen';
import { ConferenceScreen } from '../../../conference/components/ConferenceScreen';
import { SharedDocumentScreen } from '../../../etherpad/components/SharedDocumentScreen';
import { GifSearchScreen } from '../../../gifs/components/GifSearchScreen';
import { AddPeopleScreen } from '../../../invite/components/AddPeopleScreen';
import { LobbyNavigationContainer } from '../../../lobby/components/LobbyNavigationContainer';
import { ParticipantsPaneScreen } from '../../../participants-pane/components/ParticipantsPaneScreen';
import { LiveStreamStartScreen } from '../../../recording/components/LiveStreamStartScreen';
import { StartRecordingScreen } from '../../../recording/components/StartRecordingScreen';
import { SalesforceLinkScreen } from '../../../salesforce/components/SalesforceLinkScreen';
import { SecurityScreen } from '../../../security/components/SecurityScreen';
import { SettingsNavigator } from '../../../settings/components/SettingsNavigator';
import { SpeakerStatsScreen } from '../../../speaker-stats/components/SpeakerStatsScreen';
import { SubtitleLanguageScreen } from '../../../subtitles/components/SubtitleLanguageScreen';
import { attachConference } from '../conferenceNavigation';
import { screen } from '../routes';
import {
    conferenceScreenOptions,
    lobbyNavigationContainerScreenOptions,
    navigationContainerTheme,
    presentationScreenOptions,
    settingsNavigationContainerScreenOptions
} from '../screenOptions';

const ConferenceStack = createStackNavigator();

interface Entry {
    name: string;
    component: ComponentType<any>;
    titleKey?: string;
    /** Where it differs from a screen with a header and a button that closes it. */
    options?: StackNavigationOptions;
}

const { conference, lobby, settings } = screen;

const CHAT: Entry = { name: conference.chat, component: ChatScreen, titleKey: 'chat.title' };
const CHAT_AND_POLLS: Entry = {
    name: conference.chatandpolls.main,
    component: ChatScreen,
    titleKey: 'chat.titleWithPolls'
};

const SCREENS: Entry[] = [
    { name: conference.participants, component: ParticipantsPaneScreen, titleKey: 'participantsPane.title' },
    { name: conference.security, component: SecurityScreen, titleKey: 'security.title' },
    { name: conference.recording, component: StartRecordingScreen, titleKey: 'recording.title' },
    { name: conference.liveStream, component: LiveStreamStartScreen, titleKey: 'liveStreaming.title' },
    { name: conference.speakerStats, component: SpeakerStatsScreen, titleKey: 'speakerStats.speakerStats' },
    { name: conference.salesforce, component: SalesforceLinkScreen, titleKey: 'notify.linkToSalesforce' },
    { name: conference.gifsMenu, component: GifSearchScreen, titleKey: 'notify.gifsMenu' },
    {
        name: lobby.root,
        component: LobbyNavigationContainer,
        titleKey: 'lobby.title',
        options: lobbyNavigationContainerScreenOptions
    },
    { name: conference.sharedDocument, component: SharedDocumentScreen, titleKey: 'documentSharing.title' },
    { name: conference.invite, component: AddPeopleScreen, titleKey: 'addPeople.add' },
    { name: settings.main, component: SettingsNavigator, options: settingsNavigationContainerScreenOptions },
    { name: conference.carmode, component: CarModeScreen, titleKey: 'carmode.labels.title' },
    { name: conference.subtitles, component: SubtitleLanguageScreen, titleKey: 'transcribing.subtitles' },
    { name: conference.breakoutRooms, component: BreakoutRoomsScreen, titleKey: 'breakoutRooms.title' }
];

/** The meeting and the screens that open over it. */
export function ConferenceNavigationContainer() {
    const { t } = useTranslation();
    const low = useSelector(isLow);
    const chat = useSelector(arePollsDisabled) ? CHAT : CHAT_AND_POLLS;

    return (
        <NavigationIndependentTree>
            <NavigationContainer ref={attachConference} theme={navigationContainerTheme}>
                <ConferenceStack.Navigator screenOptions={{ headerShown: !low, presentation: 'modal' }}>
                    <ConferenceStack.Screen
                        component={ConferenceScreen}
                        name={conference.main}
                        options={conferenceScreenOptions}
                    />
                    {[chat, ...SCREENS].map(({ component, name, options = presentationScreenOptions, titleKey }) => (
                        <ConferenceStack.Screen
                            component={component}
                            key={name}
                            name={name}
                            options={{ ...options, title: titleKey && t(titleKey) }}
                        />
                    ))}
                </ConferenceStack.Navigator>
            </NavigationContainer>
        </NavigationIndependentTree>
    );
}
