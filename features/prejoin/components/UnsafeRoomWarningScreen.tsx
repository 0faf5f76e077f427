/*
 * Puts a warning about the room's name between the user and the pre-join screen. The text comes
 * from a shared piece that is told its context, so that its advice fits someone who has not joined
 * yet. Nothing is stored or joined here: the one button just leads on to the pre-join screen, and
 * whoever doesn't want that has to leave by other means.
 */
import { ScrollView, Text, View } from 'react-native';

import { IconView } from '../../base/icons/components/IconView';
import { IconWarning } from '../../base/icons/constants';
import { useSelector } from '../../base/redux/hooks';
import { isWide } from '../../base/responsive-ui/functions';
import { AppTheme } from '../../base/theme/constants';
import { ScreenContainer } from '../../base/ui/components/ScreenContainer';
import { ThemedButton } from '../../base/ui/components/ThemedButton';
import { BUTTON_TYPES } from '../../base/ui/constants';
import { navigateRoot } from '../../mobile/navigation/rootNavigation';
import { screen } from '../../mobile/navigation/routes';
import { usePreJoinHeader } from '../hooks';
import { preJoinStyles } from '../styles';
import { InsecureRoomWarning } from './InsecureRoomWarning';
import { RoomName } from './RoomName';

/** Tells that strangers may guess the room's name, before the user goes on. */
export function UnsafeRoomWarningScreen() {
    // Decides both the outer frame and whether icon and text stand side by side.
    const wide = useSelector(isWide);

    // The same header as on the pre-join screen, which keeps the step between the two even.
    usePreJoinHeader();

    // The room's name stands outside the scrolling part and stays in view while a long warning is
    // scrolled. The button lies inside it, after the text, so it can be reached on a small screen
    // too.
    return (
        <ScreenContainer style={preJoinStyles.screen}>
            <View style={wide ? preJoinStyles.warningWide : preJoinStyles.warningNarrow}>
                <RoomName />
                <ScrollView contentContainerStyle={preJoinStyles.warningContent}>
                    {/* Beside each other on a phone held sideways, or the button lies below the screen. */}
                    <View style={wide ? preJoinStyles.warningBeside : preJoinStyles.warningBelow}>
                        <View style={preJoinStyles.warningIcon}>
                            <IconView color={AppTheme.palette.icon04} size={40} src={IconWarning} />
                        </View>
                        <Text style={preJoinStyles.warningText}>
                            <InsecureRoomWarning context='prejoin' />
                        </Text>
                    </View>
                    <ThemedButton
                        labelKey='prejoin.proceedAnyway'
                        onClick={() => navigateRoot(screen.preJoin)}
                        style={preJoinStyles.control}
                        type={BUTTON_TYPES.SECONDARY}
                    />
                </ScrollView>
            </View>
        </ScreenContainer>
    );
}
