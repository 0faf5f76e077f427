/*
 * Sets up a stack of three screens with a navigation container of its own, separate from the one
 * that surrounds it. The main screen comes first and is therefore where the stack starts.
 * `isInWelcomePage` is handed to all three, because layout and content differ between the start
 * page and a meeting. The container's ref comes from the module whose `navigate` and `goBack` the
 * screens call, which is how those calls reach this stack.
 */
import { NavigationContainer, NavigationIndependentTree } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { useTranslation } from 'react-i18next';

import { useSelector } from '../../base/redux/hooks';
import { isLow } from '../../base/responsive-ui/functions';
import { screen } from '../../mobile/navigation/routes';
import {
    navigationContainerTheme,
    presentationScreenOptions,
    profileSettingsScreenOptions,
    welcomeScreenOptions
} from '../../mobile/navigation/screenOptions';
import { settingsNavigationContainerRef } from '../../mobile/navigation/settingsNavigation';
import { LanguageSelectScreen } from './LanguageSelectScreen';
import { ProfileSettingsScreen } from './ProfileSettingsScreen';
import { SettingsMainView } from './SettingsMainView';

/**
 * Created once, outside the component. A new stack at each render would have new component types,
 * and React would remount the screens and lose their state.
 */
const SettingsStack = createStackNavigator();

/** The settings with the screens that open from them, over a meeting or as a tab of the start page. */
export function SettingsNavigator({ isInWelcomePage }: { isInWelcomePage?: boolean }) {
    // Titles are translated here, so a new language chosen in the stack also renames its headers.
    const { t } = useTranslation();
    const low = useSelector(isLow);

    // React Navigation refuses a container nested in another unless an independent tree separates
    // them. The screens are given as render functions instead of `component`, so that they can
    // receive `isInWelcomePage`.
    return (
        <NavigationIndependentTree>
            <NavigationContainer ref={settingsNavigationContainerRef} theme={navigationContainerTheme}>
                <SettingsStack.Navigator screenOptions={{ headerShown: !low, presentation: 'modal' }}>
                    <SettingsStack.Screen
                        name={screen.settings.main}
                        options={{
                            ...(isInWelcomePage ? welcomeScreenOptions : presentationScreenOptions),
                            title: t('settings.title')
                        }}
                    >
                        {() => <SettingsMainView isInWelcomePage={isInWelcomePage} />}
                    </SettingsStack.Screen>
                    <SettingsStack.Screen
                        name={screen.settings.profile}
                        options={{ ...profileSettingsScreenOptions, title: t('settingsView.profileSection') }}
                    >
                        {() => <ProfileSettingsScreen isInWelcomePage={isInWelcomePage} />}
                    </SettingsStack.Screen>
                    <SettingsStack.Screen
                        name={screen.settings.language}
                        options={{ ...profileSettingsScreenOptions, title: t('settings.language') }}
                    >
                        {() => <LanguageSelectScreen isInWelcomePage={isInWelcomePage} />}
                    </SettingsStack.Screen>
                </SettingsStack.Navigator>
            </NavigationContainer>
        </NavigationIndependentTree>
    );
}
