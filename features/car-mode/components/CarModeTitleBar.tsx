/*
 * Lines up the meeting's status in car mode: audio only, the user's own connection, recording,
 * streaming and the meeting's name. Everything comes from the store, and the bar has no actions of
 * its own; its box-none container leaves touches on the empty parts to what lies beneath.
 */
import { StyleSheet, Text, View } from 'react-native';

import { getConferenceName } from '../../base/conference/functions';
import { getFeatureFlag } from '../../base/flags/functions';
import { VirelRecordingConstants } from '../../base/lib-virel-meet';
import { getLocalParticipant } from '../../base/participants/functions';
import { useSelector } from '../../base/redux/hooks';
import { AppTheme } from '../../base/theme/constants';
import { AudioOnlyLabel } from '../../conference/components/AudioOnlyLabel';
import { ConnectionIndicator } from '../../connection-indicator/components/ConnectionIndicator';
import { RecordingStatusLabel } from '../../recording/components/RecordingStatusLabel';

const { mode } = VirelRecordingConstants;

export function CarModeTitleBar() {
    // An empty id stands in as long as there is no local participant.
    const localId = useSelector(state => getLocalParticipant(state)?.id ?? '');
    // The name shows unless the flag is turned off or the configuration hides the subject. The
    // empty string means hidden, and no text element is rendered for it.
    const name = useSelector(state =>
        getFeatureFlag(state, 'meeting-name.enabled', true) && !state['features/base/config'].hideConferenceSubject
            ? getConferenceName(state)
            : ''
    );

    return (
        <View pointerEvents='box-none' style={styles.bar}>
            <AudioOnlyLabel />
            <ConnectionIndicator iconStyle={styles.connection} participantId={localId} />
            <RecordingStatusLabel mode={mode.FILE} />
            <RecordingStatusLabel mode={mode.STREAM} />
            {name !== '' && (
                <Text numberOfLines={1} style={styles.name}>
                    {name}
                </Text>
            )}
        </View>
    );
}

const { palette, spacing, typography } = AppTheme;

/**
 * The minimum height keeps the bar's place when the name is missing. A long name shrinks and is
 * cut to one line.
 */
const styles = StyleSheet.create({
    bar: {
        alignItems: 'center',
        flexDirection: 'row',
        gap: spacing[2],
        justifyContent: 'center',
        marginTop: spacing[1],
        minHeight: 40,
        paddingHorizontal: spacing[3]
    },
    connection: {
        fontSize: 20
    },
    name: {
        ...typography.bodyShortBold,
        color: palette.text01,
        flexShrink: 1
    }
});
