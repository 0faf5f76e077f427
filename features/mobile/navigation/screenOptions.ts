/*
 * Builds the option objects that stack navigators take for their screens, out of a few shared
 * pieces: header colours, a headerless base and a modal transition. Later spreads and properties
 * win over earlier ones, so an object that starts from another overrides just what it lists
 * afterwards. The screens with a close button differ in whose goBack it calls, since each stack
 * has a navigator reference of its own.
 */
import { DefaultTheme, type Theme } from '@react-navigation/native';
import { type StackNavigationOptions, TransitionPresets } from '@react-navigation/stack';

import { AppTheme } from '../../base/theme/constants';
import { screenHeaderCloseButton } from './components/CloseButton';
import { goBack as goBackInConference } from './conferenceNavigation';
import { goBack as goBackInLobby } from './lobbyNavigation';
import { goBack as goBackInRoot } from './rootNavigation';

const { palette } = AppTheme;

const headerStyles: StackNavigationOptions = {
    headerStyle: { backgroundColor: palette.ui01 },
    headerTintColor: palette.text01,
    headerTitleStyle: { color: palette.text01 },
    // A long title gives way to a long word in the button beside it.
    headerRightContainerStyle: { flexBasis: 'auto' },
    headerTitleContainerStyle: { flexShrink: 1 }
};

/**
 * Turns the swipe back off together with the header, so neither of the two leads out of such a
 * screen.
 */
const noHeader: StackNavigationOptions = { gestureEnabled: false, headerShown: false };

const modalPresentation: StackNavigationOptions = { ...TransitionPresets.DefaultTransition };

export const conferenceScreenOptions: StackNavigationOptions = { ...TransitionPresets.ModalTransition, ...noHeader };

const font = (fontWeight: '400' | '500' | '600' | '700') => ({ fontFamily: 'sans-serif', fontWeight });

/**
 * Only the background departs from the colours of the library's default theme. Note the weights:
 * bold is 600 and heavy is 700.
 */
export const navigationContainerTheme: Theme = {
    dark: true,
    colors: { ...DefaultTheme.colors, background: palette.uiBackground },
    fonts: { regular: font('400'), medium: font('500'), bold: font('600'), heavy: font('700') }
};

export const welcomeScreenOptions: StackNavigationOptions = {
    ...TransitionPresets.ModalTransition,
    ...headerStyles,
    gestureEnabled: false
};

/** A screen over the meeting, with a button that closes it. */
export const presentationScreenOptions: StackNavigationOptions = {
    ...modalPresentation,
    ...headerStyles,
    headerBackTitle: '',
    headerLeft: () => screenHeaderCloseButton(goBackInConference)
};

export const dialInSummaryScreenOptions: StackNavigationOptions = {
    ...presentationScreenOptions,
    // Replaces the inherited button, which would call the goBack of the conference stack instead
    // of the root stack's.
    headerLeft: () => screenHeaderCloseButton(goBackInRoot)
};

export const lobbyChatScreenOptions: StackNavigationOptions = {
    ...presentationScreenOptions,
    // The lobby chat sits in the lobby's stack, so its button has to go back there.
    headerLeft: () => screenHeaderCloseButton(goBackInLobby)
};

export const connectingScreenOptions = noHeader;

export const whiteboardScreenOptions: StackNavigationOptions = { ...headerStyles, gestureEnabled: true };

export const preJoinScreenOptions: StackNavigationOptions = { ...headerStyles, gestureEnabled: false };
/**
 * The same object under a second name: a change to one screen's options changes the other's.
 */
export const unsafeMeetingScreenOptions = preJoinScreenOptions;

export const profileSettingsScreenOptions: StackNavigationOptions = { ...headerStyles, headerBackTitle: '' };

export const conferenceNavigationContainerScreenOptions = noHeader;
export const lobbyNavigationContainerScreenOptions = noHeader;

export const settingsNavigationContainerScreenOptions: StackNavigationOptions = {
    ...modalPresentation,
    gestureEnabled: true,
    headerShown: false
};
