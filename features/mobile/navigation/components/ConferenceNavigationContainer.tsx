/*
 * Draws the meeting's own stack from the entries that useScreens finds present in the state. Its
 * ref goes to attachConference, which lets code outside the components move this stack. The
 * independent tree is needed because a navigation container may not otherwise stand inside another
 * one.
 */
import { NavigationContainer, NavigationIndependentTree } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';

import { useSelector } from '../../../base/redux/hooks';
import { isLow } from '../../../base/responsive-ui/functions';
import { attachConference } from '../conferenceNavigation';
import { useScreens } from '../hooks';
import { navigationContainerTheme } from '../screenOptions';
import type { ScreenEntry } from '../types';

/**
 * Made once, outside the component: a new navigator on every render would mount its screens anew.
 */
const ConferenceStack = createStackNavigator();

/** The meeting and the screens that open over it. */
export function ConferenceNavigationContainer({ screens }: { screens: ScreenEntry[] }) {
    const low = useSelector(isLow);

    return (
        <NavigationIndependentTree>
            <NavigationContainer ref={attachConference} theme={navigationContainerTheme}>
                <ConferenceStack.Navigator screenOptions={{ headerShown: !low, presentation: 'modal' }}>
                    {useScreens(screens).map(entry => (
                        <ConferenceStack.Screen key={entry.name} {...entry} />
                    ))}
                </ConferenceStack.Navigator>
            </NavigationContainer>
        </NavigationIndependentTree>
    );
}
