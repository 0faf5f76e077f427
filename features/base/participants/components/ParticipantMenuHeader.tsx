/*
 * Draws the head of a participant's sheet, an avatar and a name, in the styles of the sheet's
 * buttons so that it lines up with them.
 */
import { StyleSheet, Text, View } from 'react-native';

import { ParticipantAvatar } from '../../avatar/components/ParticipantAvatar';
import { bottomSheetStyles } from '../../dialog/constants';

interface Props {
    displayName: string;
    participantId?: string;
}

/** Whom the sheet is about. */
export const ParticipantMenuHeader = ({ displayName, participantId }: Props) => (
    <View style={bottomSheetStyles.buttons.style}>
        <ParticipantAvatar displayName={displayName} participantId={participantId} size={24} />
        <Text numberOfLines={1} style={[bottomSheetStyles.buttons.labelStyle, styles.name]}>
            {displayName}
        </Text>
    </View>
);

/**
 * Comes last in the style array, so bold wins over the label's own weight.
 */
const styles = StyleSheet.create({
    name: {
        fontWeight: 'bold'
    }
});
