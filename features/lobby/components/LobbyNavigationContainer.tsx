/*
 * Runs the lobby in a navigation tree of its own, with the waiting screen at its root and the chat
 * as a second screen while a lobby chat is active. Redux state decides whether the chat route
 * exists and whether headers are shown. The container ref hands this tree to lobbyNavigation, so
 * LobbyScreen can open the chat through a plain function call.
 */
import { NavigationContainer, NavigationIndependentTree } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { useTranslation } from 'react-i18next';

import { useDispatch, useSelector } from '../../base/redux/hooks';
import { isLow } from '../../base/responsive-ui/functions';
import { screenHeaderCloseButton } from '../../mobile/navigation/components/CloseButton';
import { lobbyNavigationContainerRef } from '../../mobile/navigation/lobbyNavigation';
import { screen } from '../../mobile/navigation/routes';
import {
    lobbyChatScreenOptions,
    navigationContainerTheme,
    presentationScreenOptions
} from '../../mobile/navigation/screenOptions';
import { cancelKnocking } from '../actions';
import { LobbyChatScreen } from './LobbyChatScreen';
import { LobbyScreen } from './LobbyScreen';

/**
 * Created once at module level: a navigator made during render would be a new component type each
 * time, and its screens would lose their state.
 */
const LobbyStack = createStackNavigator();

export function LobbyNavigationContainer() {
    const dispatch = useDispatch();
    const { t } = useTranslation();
    const low = useSelector(isLow);
    // While this is false the chat route isn't registered. If it turns false with the chat open,
    // React Navigation drops that screen and the waiting screen shows again.
    const hasChat = useSelector(state => state['features/chat'].isLobbyChatActive);

    // React Navigation refuses a container nested in another one unless an independent tree
    // separates them.
    return (
        <NavigationIndependentTree>
            <NavigationContainer ref={lobbyNavigationContainerRef} theme={navigationContainerTheme}>
                <LobbyStack.Navigator screenOptions={{ headerShown: !low, presentation: 'modal' }}>
                    <LobbyStack.Screen
                        component={LobbyScreen}
                        name={screen.lobby.main}
                        options={{
                            ...presentationScreenOptions,
                            // Who gives up waiting leaves the meeting.
                            headerLeft: () => screenHeaderCloseButton(() => dispatch(cancelKnocking())),
                            title: t('lobby.title')
                        }}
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
