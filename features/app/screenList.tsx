/*
 * Lists the screens of the mobile client in two tables, one for those within a meeting and one for
 * those around it. The Conference component joins them: it hands the inner table to its navigation
 * container and is itself an entry of the outer one. An entry pairs a route name with a function
 * that returns the component and with its options; some add a title key or a condition on the
 * state, isThere. Order matters in the outer table, because the client begins with the first entry
 * that is there.
 */
import { arePollsDisabled } from '../base/conference/functions';
import { BreakoutRoomsScreen } from '../breakout-rooms/components/BreakoutRoomsScreen';
import { CarModeScreen } from '../car-mode/components/CarModeScreen';
import { ChatScreen } from '../chat/components/ChatScreen';
import { ConferenceScreen } from '../conference/components/ConferenceScreen';
import { SharedDocumentScreen } from '../etherpad/components/SharedDocumentScreen';
import { GifSearchScreen } from '../gifs/components/GifSearchScreen';
import { AddPeopleScreen } from '../invite/components/AddPeopleScreen';
import { DialInSummaryScreen } from '../invite/components/DialInSummaryScreen';
import { LobbyNavigationContainer } from '../lobby/components/LobbyNavigationContainer';
import { ConferenceNavigationContainer } from '../mobile/navigation/components/ConferenceNavigationContainer';
import { ConnectingScreen } from '../mobile/navigation/components/ConnectingScreen';
import { screen } from '../mobile/navigation/routes';
import {
    conferenceNavigationContainerScreenOptions,
    conferenceScreenOptions,
    connectingScreenOptions,
    dialInSummaryScreenOptions,
    lobbyNavigationContainerScreenOptions,
    preJoinScreenOptions,
    presentationScreenOptions,
    settingsNavigationContainerScreenOptions,
    unsafeMeetingScreenOptions,
    welcomeScreenOptions,
    whiteboardScreenOptions
} from '../mobile/navigation/screenOptions';
import type { ScreenEntry } from '../mobile/navigation/types';
import { ParticipantsPaneScreen } from '../participants-pane/components/ParticipantsPaneScreen';
import { PreJoinScreen } from '../prejoin/components/PreJoinScreen';
import { UnsafeRoomWarningScreen } from '../prejoin/components/UnsafeRoomWarningScreen';
import { LiveStreamStartScreen } from '../recording/components/LiveStreamStartScreen';
import { StartRecordingScreen } from '../recording/components/StartRecordingScreen';
import { SalesforceLinkScreen } from '../salesforce/components/SalesforceLinkScreen';
import { SecurityScreen } from '../security/components/SecurityScreen';
import { SettingsNavigator } from '../settings/components/SettingsNavigator';
import { SpeakerStatsScreen } from '../speaker-stats/components/SpeakerStatsScreen';
import { SubtitleLanguageScreen } from '../subtitles/components/SubtitleLanguageScreen';
import { WelcomePage } from '../welcome/components/WelcomePage';
import { isWelcomePageEnabled } from '../welcome/functions';
import { WhiteboardScreen } from '../whiteboard/components/WhiteboardScreen';

/**
 * Four of these are names that entries use as they are: connecting, dialInSummary, preJoin and
 * unsafeRoomWarning. The other four are groups, whose names lie one level deeper, such as
 * lobby.root.
 */
const { conference, connecting, dialInSummary, lobby, preJoin, settings, unsafeRoomWarning, welcome } = screen;

/** A screen over the meeting, with a header and a button that closes it. */
const over = (name: string, titleKey: string, getComponent: ScreenEntry['getComponent']): ScreenEntry => ({
    name,
    getComponent,
    options: presentationScreenOptions,
    titleKey
});

/** The meeting, and the screens that open over it. */
const conferenceScreens: ScreenEntry[] = [
    { name: conference.main, getComponent: () => ConferenceScreen, options: conferenceScreenOptions },
    { ...over(conference.chat, 'chat.title', () => ChatScreen), isThere: arePollsDisabled },
    {
        ...over(conference.chatandpolls.main, 'chat.titleWithPolls', () => ChatScreen),
        // The exact opposite of the condition on the entry above, so for a given state just one of
        // the two is there: conference.chat when polls are disabled, conference.chatandpolls.main
        // otherwise. Both show ChatScreen and differ in route name and title, so a change to one
        // condition has to be made to the other as well.
        isThere: state => !arePollsDisabled(state)
    },
    over(conference.participants, 'participantsPane.title', () => ParticipantsPaneScreen),
    over(conference.security, 'security.title', () => SecurityScreen),
    over(conference.recording, 'recording.title', () => StartRecordingScreen),
    over(conference.liveStream, 'liveStreaming.title', () => LiveStreamStartScreen),
    over(conference.speakerStats, 'speakerStats.speakerStats', () => SpeakerStatsScreen),
    over(conference.salesforce, 'notify.linkToSalesforce', () => SalesforceLinkScreen),
    over(conference.gifsMenu, 'notify.gifsMenu', () => GifSearchScreen),
    over(conference.sharedDocument, 'documentSharing.title', () => SharedDocumentScreen),
    over(conference.invite, 'addPeople.add', () => AddPeopleScreen),
    over(conference.carmode, 'carmode.labels.title', () => CarModeScreen),
    over(conference.subtitles, 'transcribing.subtitles', () => SubtitleLanguageScreen),
    over(conference.breakoutRooms, 'breakoutRooms.title', () => BreakoutRoomsScreen),
    {
        name: lobby.root,
        // Written out rather than made by `over`, which would put presentationScreenOptions in
        // place of the lobby's own options.
        getComponent: () => LobbyNavigationContainer,
        options: lobbyNavigationContainerScreenOptions,
        titleKey: 'lobby.title'
    },
    { name: settings.main, getComponent: () => SettingsNavigator, options: settingsNavigationContainerScreenOptions }
];

/**
 * Defined once at module level, so that getComponent returns the same component on each call.
 * React unmounts and mounts anew when a component's identity changes, so creating it inside
 * getComponent could throw away the state of everything in the meeting.
 */
const Conference = () => <ConferenceNavigationContainer screens={conferenceScreens} />;

/** Everything before and around a meeting; the client begins with the first that is there. */
export const rootScreens: ScreenEntry[] = [
    {
        name: welcome.main,
        // The import is read when the function is called, not when the table is built. As this
        // entry is conditional, the client begins with the connecting screen when the welcome page
        // is disabled: that entry comes next and has no condition.
        getComponent: () => WelcomePage,
        options: welcomeScreenOptions,
        isThere: isWelcomePageEnabled
    },
    { name: connecting, getComponent: () => ConnectingScreen, options: connectingScreenOptions },
    {
        name: dialInSummary,
        // Shares the condition of the welcome page, so the two screens come and go together.
        getComponent: () => DialInSummaryScreen,
        options: dialInSummaryScreenOptions,
        isThere: isWelcomePageEnabled
    },
    { name: preJoin, getComponent: () => PreJoinScreen, options: preJoinScreenOptions },
    { name: unsafeRoomWarning, getComponent: () => UnsafeRoomWarningScreen, options: unsafeMeetingScreenOptions },
    { name: conference.root, getComponent: () => Conference, options: conferenceNavigationContainerScreenOptions },
    {
        name: conference.whiteboard,
        // Has a name from the conference group but stands in the outer table, so it is drawn
        // beside the ConferenceNavigationContainer and not within it.
        getComponent: () => WhiteboardScreen,
        options: whiteboardScreenOptions,
        titleKey: 'whiteboard.screenTitle'
    }
];
