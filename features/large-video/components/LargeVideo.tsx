import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';

import { ParticipantAvatar } from '../../base/avatar/components/ParticipantAvatar';
import { getLocalParticipant } from '../../base/participants/functions';
import type { RootState } from '../../base/redux/types';

const AVATAR_SIZE = 200;

/** The participant whom the screen is about. */
export function LargeVideo() {
    const participantId = useSelector((state: RootState) => getLocalParticipant(state)?.id);

    return (
        <View style={styles.area}>
            <ParticipantAvatar participantId={participantId} size={AVATAR_SIZE} />
        </View>
    );
}

const styles = StyleSheet.create({
    area: { alignItems: 'center', flex: 1, justifyContent: 'center' }
});
