/*
 * Draws the buttons below the participant list: one leads to the breakout rooms, one mutes
 * everybody, one opens the ContextMenuMore sheet. Each has its own selector, so hiding one leaves
 * the others alone. The footer doesn't ask for the moderator's role itself; ParticipantsPaneScreen
 * mounts it for moderators only. Breakout rooms are a screen and are reached by navigate, while
 * the dialog and the sheet live in the store and are dispatched.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { openDialog, openSheet } from '../../base/dialog/actions';
import { IconDotsHorizontal, IconRingGroup } from '../../base/icons/constants';
import { MEDIA_TYPE } from '../../base/media/constants';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import { isWide } from '../../base/responsive-ui/functions';
import { AppTheme } from '../../base/theme/constants';
import { ThemedButton } from '../../base/ui/components/ThemedButton';
import { ThemedIconButton } from '../../base/ui/components/ThemedIconButton';
import { BUTTON_TYPES } from '../../base/ui/constants';
import { isBreakoutRoomsScreenOffered } from '../../breakout-rooms/functions';
import { navigate } from '../../mobile/navigation/conferenceNavigation';
import { screen } from '../../mobile/navigation/routes';
import { isMoreActionsVisible, isMuteAllVisible } from '../functions';

/** What a moderator can do with everybody at once. */
export function PaneModeratorFooter() {
    const { t } = useTranslation();
    const dispatch = useDispatch();
    const wide = useSelector(isWide);
    // Separate from the two below, which are false inside a breakout room; there this button can
    // be the only one left.
    const hasRooms = useSelector(isBreakoutRoomsScreenOffered);
    // Mute all opens the same MuteEveryoneDialog as the video button of ContextMenuMore; only the
    // media type differs.
    const canMuteAll = useSelector(isMuteAllVisible);
    const hasMore = useSelector(isMoreActionsVisible);

    // The inner row is drawn only if it has a button, as an empty one would still take up a gap of
    // the footer. On a wide screen the rooms button and this row stand side by side.
    return (
        <View style={[styles.footer, wide && styles.wide]}>
            {hasRooms && (
                <ThemedButton
                    icon={IconRingGroup}
                    labelKey='participantsPane.actions.breakoutRooms'
                    onClick={() => navigate(screen.conference.breakoutRooms)}
                    type={BUTTON_TYPES.SECONDARY}
                />
            )}
            {(canMuteAll || hasMore) && (
                <View style={styles.row}>
                    {canMuteAll && (
                        <ThemedButton
                            labelKey='participantsPane.actions.muteAll'
                            onClick={() => dispatch(openDialog('MuteEveryoneDialog', { mediaType: MEDIA_TYPE.AUDIO }))}
                            type={BUTTON_TYPES.SECONDARY}
                        />
                    )}
                    {hasMore && (
                        <ThemedIconButton
                            accessibilityLabel={t('participantsPane.actions.moreModerationActions')}
                            onPress={() => dispatch(openSheet('ContextMenuMore'))}
                            src={IconDotsHorizontal}
                            testID='participants.more'
                            type={BUTTON_TYPES.SECONDARY}
                        />
                    )}
                </View>
            )}
        </View>
    );
}

const { palette, spacing } = AppTheme;

/**
 * The entry `wide` comes second in the style array and adds only the direction and the alignment;
 * border, gap and padding stay those of `footer`.
 */
const styles = StyleSheet.create({
    footer: {
        borderTopColor: palette.ui03,
        borderTopWidth: 1,
        gap: spacing[2],
        padding: spacing[3]
    },
    row: {
        flexDirection: 'row',
        gap: spacing[2],
        justifyContent: 'flex-end'
    },
    wide: {
        flexDirection: 'row',
        justifyContent: 'flex-end'
    }
});
