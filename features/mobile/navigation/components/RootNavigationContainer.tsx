import { NavigationContainer, NavigationIndependentTree } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { useTranslation } from 'react-i18next';
import { StatusBar } from 'react-native';

import { useDispatch, useSelector } from '../../../base/redux/hooks';
import { isLow } from '../../../base/responsive-ui/functions';
import { DialInSummaryScreen } from '../../../invite/components/DialInSummaryScreen';
import { PreJoinScreen } from '../../../prejoin/components/PreJoinScreen';
import { UnsafeRoomWarningScreen } from '../../../prejoin/components/UnsafeRoomWarningScreen';
import { WelcomePage } from '../../../welcome/components/WelcomePage';
import { isWelcomePageEnabled } from '../../../welcome/functions';
import { WhiteboardScreen } from '../../../whiteboard/components/WhiteboardScreen';
import { attachRoot } from '../rootNavigation';
import { screen } from '../routes';
import {
    conferenceNavigationContainerScreenOptions,
    connectingScreenOptions,
    dialInSummaryScreenOptions,
    navigationContainerTheme,
    preJoinScreenOptions,
    unsafeMeetingScreenOptions,
    welcomeScreenOptions,
    whiteboardScreenOptions
} from '../screenOptions';
import { ConferenceNavigationContainer } from './ConferenceNavigationContainer';
import { ConnectingScreen } from './ConnectingScreen';

const RootStack = createStackNavigator();

/** In a browser a screen would grow with what it holds, and its lower end would be out of sight. */
const CARD_STYLE = { flex: 1 };

/**
 * Everything before and around a meeting, and the meeting as its last screen. A phone runs the modules behind
 * `getComponent` when their screen first opens.
 */
export function RootNavigationContainer() {
    const dispatch = useDispatch();
    const { t } = useTranslation();
    const low = useSelector(isLow);
    const isWelcomeEnabled = useSelector(isWelcomePageEnabled);

    return (
        <NavigationIndependentTree>
            <NavigationContainer
                // The client is no web site: its screens have no addresses that a browser could go to.
                linking={{ enabled: false, prefixes: [] }}
                onReady={() => dispatch({ type: '_ROOT_NAVIGATION_READY', ready: true })}
                ref={attachRoot}
                theme={navigationContainerTheme}
            >
                <StatusBar animated backgroundColor='transparent' barStyle='light-content' translucent />
                <RootStack.Navigator
                    initialRouteName={isWelcomeEnabled ? screen.welcome.main : screen.connecting}
                    screenOptions={{ cardStyle: CARD_STYLE, headerShown: !low }}
                >
                    {isWelcomeEnabled && (
                        <>
                            <RootStack.Screen
                                component={WelcomePage}
                                name={screen.welcome.main}
                                options={welcomeScreenOptions}
                            />
                            <RootStack.Screen
                                getComponent={() => DialInSummaryScreen}
                                name={screen.dialInSummary}
                                options={dialInSummaryScreenOptions}
                            />
                        </>
                    )}
                    <RootStack.Screen
                        component={ConnectingScreen}
                        name={screen.connecting}
                        options={connectingScreenOptions}
                    />
                    <RootStack.Screen
                        getComponent={() => PreJoinScreen}
                        name={screen.preJoin}
                        options={preJoinScreenOptions}
                    />
                    <RootStack.Screen
                        getComponent={() => UnsafeRoomWarningScreen}
                        name={screen.unsafeRoomWarning}
                        options={unsafeMeetingScreenOptions}
                    />
                    <RootStack.Screen
                        getComponent={() => ConferenceNavigationContainer}
                        name={screen.conference.root}
                        options={conferenceNavigationContainerScreenOptions}
                    />
                    <RootStack.Screen
                        getComponent={() => WhiteboardScreen}
                        name={screen.conference.whiteboard}
                        options={{ ...whiteboardScreenOptions, title: t('whiteboard.screenTitle') }}
                    />
                </RootStack.Navigator>
            </NavigationContainer>
        </NavigationIndependentTree>
    );
}
