/*
 * Draws a toolbar button that leads to the participants screen, with a badge for the number of
 * people laid over it. The button depends on isParticipantsPaneEnabled, while the badge reads the
 * count for itself, so people coming and going redraw only the badge.
 */
import { StyleSheet, Text, View } from 'react-native';

import { IconUsers } from '../../base/icons/constants';
import { getParticipantCount } from '../../base/participants/functions';
import { useSelector } from '../../base/redux/hooks';
import { AppTheme } from '../../base/theme/constants';
import { ToolbarButton } from '../../base/toolbox/components/ToolbarButton';
import type { ToolbarButtonProps } from '../../base/toolbox/types';
import { openParticipantsPane } from '../../mobile/navigation/conferenceNavigation';
import { isParticipantsPaneEnabled } from '../functions';

/** Opens the list of participants, and tells how many there are. */
export function ParticipantsTitleButton(props: ToolbarButtonProps) {
    // The props come last, so a caller can replace any of the values above, `visible` included.
    return (
        <ToolbarButton
            accessibilityLabel='toolbar.accessibilityLabel.participants'
            elementAfter={<ParticipantCountBadge />}
            icon={IconUsers}
            label='toolbar.participants'
            onClick={openParticipantsPane}
            visible={useSelector(isParticipantsPaneEnabled)}
            {...props}
        />
    );
}

/**
 * Lets touches through, as it covers part of the button and would otherwise swallow them.
 */
const ParticipantCountBadge = () => (
    <View pointerEvents='none' style={styles.badge}>
        <Text numberOfLines={1} style={styles.count}>
            {useSelector(getParticipantCount)}
        </Text>
    </View>
);

const { palette, spacing, typography } = AppTheme;

/**
 * The badge is placed absolutely and takes no room from the icon. It is at least 18 wide for a
 * single digit and grows with longer numbers.
 */
const styles = StyleSheet.create({
    badge: {
        alignItems: 'center',
        backgroundColor: palette.ui04,
        borderRadius: spacing[3],
        justifyContent: 'center',
        minWidth: 18,
        paddingHorizontal: spacing[1],
        position: 'absolute',
        right: 0,
        top: 2
    },
    count: {
        ...typography.labelBold,
        color: palette.text01
    }
});
