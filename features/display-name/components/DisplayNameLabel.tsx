/*
 * Writes a participant's name on one line, in a tile or as a label standing apart, and renders
 * nothing when there is no name to show.
 */
import { StyleSheet, Text, View } from 'react-native';

import {
    getParticipantById,
    getParticipantDisplayName,
    isScreenShareParticipant
} from '../../base/participants/functions';
import { useSelector } from '../../base/redux/hooks';
import { AppTheme } from '../../base/theme/constants';

const { palette, shape, typography } = AppTheme;

interface Props {
    /** Inside a tile, where everybody's name shows, the own one too. */
    contained?: boolean;
    participantId: string;
}

export function DisplayNameLabel({ contained, participantId }: Props) {
    // Yields a string, '' for no name, so the label renders again when the text changes and not
    // with every change of the participant.
    const name = useSelector(state => {
        const participant = getParticipantById(state, participantId);
        // Outside a tile the local participant gets no label, and a fake participant gets none in
        // either place unless it is a screen share.
        const hasName =
            participant &&
            (contained || !participant.local) &&
            (!participant.fakeParticipant || isScreenShareParticipant(participant));

        return hasName ? getParticipantDisplayName(state, participantId) : '';
    });

    return name ? (
        <View style={contained ? styles.contained : styles.apart}>
            <Text numberOfLines={1} style={styles.name}>
                {name}
            </Text>
        </View>
    ) : null;
}

const styles = StyleSheet.create({
    apart: {
        alignSelf: 'center',
        backgroundColor: palette.ui01,
        borderRadius: shape.borderRadius,
        maxWidth: '100%',
        paddingHorizontal: 12,
        paddingVertical: 6
    },
    contained: {
        flexShrink: 1,
        paddingHorizontal: 6
    },
    name: {
        ...typography.bodyShortBold,
        color: palette.text01
    }
});
