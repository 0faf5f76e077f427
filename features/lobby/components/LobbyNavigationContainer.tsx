import { NavigationContainer, NavigationIndependentTree } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { useTranslation } from 'react-i18next';

import { useSelector } from '../../base/redux/hooks';
import { isLow } from '../../base/responsive-ui/functions';
import { lobbyNavigationContainerRef } from '../../mobile/navigation/lobbyNavigation';
import { screen } from '../../mobile/navigation/routes';
import { lobbyChatScreenOptions, navigationContainerTheme } from '../../mobile/navigation/screenOptions';
import { LobbyChatScreen } from './LobbyChatScreen';
import { lobbyScreenOptions } from './LobbyCloseButton';
import { LobbyScreen } from './LobbyScreen';

const LobbyStack = createStackNavigator();

export function LobbyNavigationContainer() {
    const { t } = useTranslation();
    const low = useSelector(isLow);
    const hasChat = useSelector(state => state['features/chat'].isLobbyChatActive);

    return (
        <NavigationIndependentTree>
            <NavigationContainer ref={lobbyNavigationContainerRef} theme={navigationContainerTheme}>
                <LobbyStack.Navigator screenOptions={{ headerShown: !low, presentation: 'modal' }}>
                    <LobbyStack.Screen
                        component={LobbyScreen}
                        name={screen.lobby.main}
                        options={{ ...lobbyScreenOptions, title: t('lobby.title') }}
                    />
                    {hasChat && (
                        <LobbyStack.Screen
                            component={LobbyChatScreen}
                            name={screen.lobby.chat}
                            options={{ ...lobbyChatScreenOptions, title: t('chat.title') }}
                        />
                    )}
                </LobbyStack.Navigator>
            </NavigationContainer>
        </NavigationIndependentTree>
    );
}
