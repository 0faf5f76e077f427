import { NavigationContainer, NavigationIndependentTree } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { StatusBar } from 'react-native';

import { useDispatch, useSelector } from '../../../base/redux/hooks';
import { isLow } from '../../../base/responsive-ui/functions';
import { useScreens } from '../hooks';
import { attachRoot } from '../rootNavigation';
import { navigationContainerTheme } from '../screenOptions';
import type { ScreenEntry } from '../types';

const RootStack = createStackNavigator();

/** In a browser a screen would grow with what it holds, and its lower end would be out of sight. */
const CARD_STYLE = { flex: 1 };

/** Everything before and around a meeting, and the meeting as one of its screens. It begins with the first one. */
export function RootNavigationContainer({ screens }: { screens: ScreenEntry[] }) {
    const dispatch = useDispatch();
    const low = useSelector(isLow);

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
                <RootStack.Navigator screenOptions={{ cardStyle: CARD_STYLE, headerShown: !low }}>
                    {useScreens(screens).map(entry => (
                        <RootStack.Screen key={entry.name} {...entry} />
                    ))}
                </RootStack.Navigator>
            </NavigationContainer>
        </NavigationIndependentTree>
    );
}
