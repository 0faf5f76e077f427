/*
 * Offers the ways out in a bottom sheet: a moderator may end the conference, everybody may leave
 * it, and somebody in a breakout room may leave just that room. Each press hides the sheet and
 * then dispatches its action. The bar opens this sheet only where the conference supports being
 * ended.
 */
import { StyleSheet, View } from 'react-native';

import { createBreakoutRoomsEvent, createToolbarEvent } from '../../analytics/events';
import { sendAnalytics } from '../../analytics/functions';
import { endConference } from '../../base/conference/actions';
import { hideSheet } from '../../base/dialog/actions';
import { BottomSheet } from '../../base/dialog/components/BottomSheet';
import { isLocalParticipantModerator } from '../../base/participants/functions';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import { AppTheme } from '../../base/theme/constants';
import { ThemedButton } from '../../base/ui/components/ThemedButton';
import { BUTTON_TYPES } from '../../base/ui/constants';
import { moveToRoom } from '../../breakout-rooms/actions';
import { isInBreakoutRoom } from '../../breakout-rooms/functions';
import { leaveMeeting } from '../actions';

const { spacing } = AppTheme;

/** The ways out of the meeting. */
export function HangupMenu() {
    const dispatch = useDispatch();
    // Role and room are read from the store, so the choices follow a change of either while the
    // sheet is open.
    const isModerator = useSelector(isLocalParticipantModerator);
    const inBreakoutRoom = useSelector(isInBreakoutRoom);

    return (
        <BottomSheet>
            <View style={styles.menu}>
                {isModerator && (
                    <ThemedButton
                        labelKey='toolbar.endConference'
                        onClick={() => {
                            // The sheet is hidden first, so that it doesn't stay over the screen
                            // that the action leads to.
                            dispatch(hideSheet());
                            sendAnalytics(createToolbarEvent('endmeeting'));
                            dispatch(endConference());
                        }}
                        type={BUTTON_TYPES.DESTRUCTIVE}
                    />
                )}
                <ThemedButton
                    labelKey='toolbar.leaveConference'
                    onClick={() => {
                        dispatch(hideSheet());
                        // Unlike its neighbours, this press sends no analytics itself, because
                        // leaveMeeting already sends 'hangup'; an event here would count it twice.
                        dispatch(leaveMeeting());
                    }}
                    type={BUTTON_TYPES.SECONDARY}
                />
                {inBreakoutRoom && (
                    <ThemedButton
                        labelKey='breakoutRooms.actions.leaveBreakoutRoom'
                        onClick={() => {
                            dispatch(hideSheet());
                            sendAnalytics(createBreakoutRoomsEvent('leave'));
                            // Called without a room, since the user names no destination when
                            // leaving a breakout room.
                            dispatch(moveToRoom());
                        }}
                        type={BUTTON_TYPES.SECONDARY}
                    />
                )}
            </View>
        </BottomSheet>
    );
}

const styles = StyleSheet.create({
    menu: {
        gap: spacing[3],
        padding: spacing[3],
        paddingBottom: spacing[4]
    }
});
