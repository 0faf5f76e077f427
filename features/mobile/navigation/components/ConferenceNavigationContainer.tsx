import { NavigationContainer, NavigationIndependentTree } from '@react-navigation/native';
import { createStackNavigator, type StackNavigationOptions } from '@react-navigation/stack';
import type { ComponentType } from 'react';
import { useTranslation } from 'react-i18next';

import { CarModeScreen } from '../../../car-mode/components/CarModeScreen';
import { ConferenceScreen } from '../../../conference/components/ConferenceScreen';
import { LobbyNavigationContainer } from '../../../lobby/components/LobbyNavigationContainer';
import { conferenceNavigationRef } from '../conferenceNavigation';
import { screen } from '../routes';
import {
    carmodeScreenOptions,
    conferenceScreenOptions,
    lobbyNavigationContainerScreenOptions,
    navigationContainerTheme
} from '../screenOptions';

const ConferenceStack = createStackNavigator();

interface Entry {
    name: string;
    component: ComponentType<any>;
    options: StackNavigationOptions;
    titleKey?: string;
}

const SCREENS: Entry[] = [
    { name: screen.conference.main, component: ConferenceScreen, options: conferenceScreenOptions },
    {
        name: screen.conference.carmode,
        component: CarModeScreen,
        options: carmodeScreenOptions,
        titleKey: 'carmode.labels.title'
    },
    {
        name: screen.lobby.root,
        component: LobbyNavigationContainer,
        options: lobbyNavigationContainerScreenOptions,
        titleKey: 'lobby.title'
    }
];

/** The meeting and the screens that open over it. */
export function ConferenceNavigationContainer() {
    const { t } = useTranslation();

    return (
        <NavigationIndependentTree>
            <NavigationContainer ref={conferenceNavigationRef} theme={navigationContainerTheme}>
                <ConferenceStack.Navigator screenOptions={{ presentation: 'modal' }}>
                    {SCREENS.map(({ component, name, options, titleKey }) => (
                        <ConferenceStack.Screen
                            component={component}
                            key={name}
                            name={name}
                            options={titleKey ? { ...options, title: t(titleKey) } : options}
                        />
                    ))}
                </ConferenceStack.Navigator>
            </NavigationContainer>
        </NavigationIndependentTree>
    );
}
