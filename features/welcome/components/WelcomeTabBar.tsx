/*
 * Shows the recent meetings, the calendar if it is enabled, and the settings as tabs. Each press
 * on a tab tells the parent whether the settings are now in front, so that it can hide the room
 * field. While the user types, the lists are disabled, and the bar itself goes where height is
 * short.
 */
import { type BottomTabNavigationOptions, createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { useTranslation } from 'react-i18next';

import { IconView } from '../../base/icons/components/IconView';
import { IconCalendar, IconGear, IconRestore } from '../../base/icons/constants';
import type { Icon } from '../../base/icons/types';
import { useSelector } from '../../base/redux/hooks';
import { getClientHeight, isLow, isWide } from '../../base/responsive-ui/functions';
import { AppTheme } from '../../base/theme/constants';
import { CalendarTab } from '../../calendar-sync/components/CalendarTab';
import { isCalendarEnabled } from '../../calendar-sync/functions';
import { screen } from '../../mobile/navigation/routes';
import { navigate } from '../../mobile/navigation/settingsNavigation';
import { RecentMeetingsList } from '../../recent-list/components/RecentMeetingsList';
import { SettingsNavigator } from '../../settings/components/SettingsNavigator';

const { palette } = AppTheme;

/**
 * Created once for the module: a navigator made during rendering would be a new component type
 * each time, and its screens would lose their state.
 */
const Tabs = createBottomTabNavigator();

/** In an upright window lower than this the tabs have no room below a field with its hint and its button. */
const ROOMY_HEIGHT = 420;

const tabBarOptions: BottomTabNavigationOptions = {
    headerShown: false,
    tabBarHideOnKeyboard: true,
    tabBarActiveTintColor: palette.icon01,
    tabBarInactiveTintColor: palette.icon03,
    tabBarItemStyle: { padding: 2 },
    tabBarLabelPosition: 'below-icon',
    tabBarIconStyle: { height: 24 },
    tabBarLabelStyle: { fontSize: 12, lineHeight: 14 },
    // Beside an open keyboard the bar has no width.
    tabBarStyle: { backgroundColor: palette.ui01, borderTopColor: palette.ui03, overflow: 'hidden' }
};

/**
 * The style is replaced as a whole, not merged, so the colours go too; they aren't needed for a
 * bar that isn't displayed.
 */
const withoutTabBar: BottomTabNavigationOptions = { ...tabBarOptions, tabBarStyle: { display: 'none' } };

/**
 * The colour comes from the navigator, which passes the active or inactive tint from
 * tabBarOptions.
 */
const withIcon = (icon: Icon, title: string): BottomTabNavigationOptions => ({
    tabBarIcon: ({ color }) => <IconView color={color} size={24} src={icon} />,
    title
});

interface Props {
    /**
     * True while the user types in the room field. Besides disabling the lists it is one of the
     * conditions for hiding the bar.
     */
    disabled: boolean;
    onListContainerPress: () => void;
    /**
     * Called on a tab press only, with true for the settings and false for the others.
     */
    onSettingsScreenFocused: (isFocused: boolean) => void;
}

/** The user's meetings, and the settings. */
export function WelcomeTabBar({ disabled, onListContainerPress, onSettingsScreenFocused }: Props) {
    const { t } = useTranslation();
    const low = useSelector(isLow);
    // Some windows become lower without saying that it is for the keyboard.
    const cramped = useSelector(state => !isWide(state) && getClientHeight(state) < ROOMY_HEIGHT) && disabled;
    const hasCalendar = useSelector(isCalendarEnabled);
    const { settings, welcome } = screen;
    // Shared by the tabs with meetings. The parent learns first that the settings are gone, then
    // the settings return to their main screen.
    const toMeetings = {
        tabPress: () => {
            onSettingsScreenFocused(false);
            // A screen of the settings that nobody sees would still take the back key.
            navigate(settings.main);
        }
    };

    // Back never changes the tab: that would happen without a tabPress, and the parent's flag
    // would no longer fit what is shown. The bar is hidden in every low window, and in an upright
    // one only when it is under 420 and the user types: at 400 it goes during typing and returns
    // after, at 500 it stays. The screens are render functions so that they get the current
    // disabled value.
    return (
        <Tabs.Navigator backBehavior='none' screenOptions={low || cramped ? withoutTabBar : tabBarOptions}>
            <Tabs.Screen
                listeners={toMeetings}
                name={welcome.tabs.recent}
                options={withIcon(IconRestore, t('welcomepage.recentList'))}
            >
                {() => <RecentMeetingsList disabled={disabled} onListContainerPress={onListContainerPress} />}
            </Tabs.Screen>
            {hasCalendar && (
                <Tabs.Screen
                    listeners={toMeetings}
                    name={welcome.tabs.calendar}
                    options={withIcon(IconCalendar, t('welcomepage.calendar'))}
                >
                    {() => <CalendarTab disabled={disabled} />}
                </Tabs.Screen>
            )}
            <Tabs.Screen
                listeners={{ tabPress: () => onSettingsScreenFocused(true) }}
                name={settings.main}
                options={withIcon(IconGear, t('welcomepage.settings'))}
            >
                {() => <SettingsNavigator isInWelcomePage />}
            </Tabs.Screen>
        </Tabs.Navigator>
    );
}
