/*
 * Puts the room field and the tabs with meetings and settings on one page, below each other or
 * side by side in a wide window. The page holds the two flags its children share: typing, reported
 * by the field, disables the tabs' lists, and being in the settings, reported by the tabs, hides
 * the field and the header.
 */
import { useIsFocused, useNavigation } from '@react-navigation/native';
import { useEffect, useLayoutEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Keyboard, StyleSheet, View } from 'react-native';

import { createWelcomePageEvent } from '../../analytics/events';
import { sendAnalytics } from '../../analytics/functions';
import { useSelector } from '../../base/redux/hooks';
import { isLow, isWide } from '../../base/responsive-ui/functions';
import { AppTheme } from '../../base/theme/constants';
import { ScreenContainer } from '../../base/ui/components/ScreenContainer';
import { RoomNameArea } from './RoomNameArea';
import { WelcomeTabBar } from './WelcomeTabBar';

/** The start for hosts that leave the choice of a meeting to the user. */
export function WelcomePage() {
    const navigation = useNavigation();
    const { t } = useTranslation();
    const low = useSelector(isLow);
    const wide = useSelector(isWide);
    const isFocused = useIsFocused();
    const [isTyping, setTyping] = useState(false);
    const [isInSettings, setInSettings] = useState(false);

    // The empty list makes this one event for each mount, not one for each return to the page.
    useEffect(() => sendAnalytics(createWelcomePageEvent('viewed', undefined, { value: 1 })), []);
    // A layout effect sets the header before the screen is painted, so it doesn't show briefly
    // where it should be hidden. Low windows go without it to save height.
    useLayoutEffect(
        () =>
            navigation.setOptions({
                headerShown: !isInSettings && !low,
                title: t('welcomepage.headerTitle')
            } as object),
        [isInSettings, low, navigation, t]
    );

    // The keyboard is closed by a press on the list area instead, through onListContainerPress.
    return (
        <ScreenContainer
            disableForcedKeyboardDismiss
            // Settings are screens of their own, and the tabs keep off the lower edge.
            safeAreaInsets={isInSettings ? [] : ['left', 'right']}
            style={styles.screen}
        >
            <View style={[styles.page, wide && styles.widePage]}>
                <RoomNameArea isFocused={isFocused} isVisible={!isInSettings} onTyping={setTyping} />
                <WelcomeTabBar
                    disabled={isTyping}
                    onListContainerPress={() => Keyboard.dismiss()}
                    onSettingsScreenFocused={setInSettings}
                />
            </View>
        </ScreenContainer>
    );
}

/**
 * In a row, the field's area takes half the width and the tabs get the rest.
 */
const styles = StyleSheet.create({
    page: {
        flex: 1
    },
    screen: {
        backgroundColor: AppTheme.palette.uiBackground
    },
    widePage: {
        flexDirection: 'row'
    }
});
