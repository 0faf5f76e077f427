import { NavigationContainer, NavigationIndependentTree } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { useTranslation } from 'react-i18next';

import { lobbyNavigationContainerRef } from '../../mobile/navigation/lobbyNavigation';
import { screen } from '../../mobile/navigation/routes';
import { lobbyScreenOptions, navigationContainerTheme } from '../../mobile/navigation/screenOptions';
import { LobbyScreen } from './LobbyScreen';

const LobbyStack = createStackNavigator();

export function LobbyNavigationContainer() {
    const { t } = useTranslation();

    return (
        <NavigationIndependentTree>
            <NavigationContainer ref={lobbyNavigationContainerRef} theme={navigationContainerTheme}>
                <LobbyStack.Navigator screenOptions={{ presentation: 'modal' }}>
                    <LobbyStack.Screen
                        component={LobbyScreen}
                        name={screen.lobby.main}
                        options={{ ...lobbyScreenOptions, title: t('lobby.title') }}
                    />
                </LobbyStack.Navigator>
            </NavigationContainer>
        </NavigationIndependentTree>
    );
}
