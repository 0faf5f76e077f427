/*
 * Covers the meeting with the person being called, drawn from two sources. Until a remote
 * participant of the type `poltergeist` is there, name, status and avatar come from the invitation
 * in the store; from then on they come from that participant. The host mounts the overlay only
 * while `calleeInfoVisible` is set, so its selectors don't run otherwise.
 */
import lowerFirst from 'lodash-es/lowerFirst';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { ParticipantAvatar } from '../../base/avatar/components/ParticipantAvatar';
import {
    getParticipantDisplayName,
    getParticipantPresenceStatus,
    getRemoteParticipants
} from '../../base/participants/functions';
import { useSelector } from '../../base/redux/hooks';
import type { RootState } from '../../base/redux/types';
import { AppTheme } from '../../base/theme/constants';

const { palette, spacing, typography } = AppTheme;

const AVATAR_SIZE = 100;

/** The participant who stands for whoever is called. */
const getCalleeId = (state: RootState): string | undefined =>
    [...getRemoteParticipants(state).values()].find(({ botType }) => botType === 'poltergeist')?.id;

/** Whom the user is calling, over the whole meeting. */
export function CalleeOverlay() {
    const { i18n, t } = useTranslation();
    const calleeId = useSelector(getCalleeId);
    const invited = useSelector(state => state['features/invite'].initialCalleeInfo);
    // Once there is a participant, the invitation no longer fills gaps: a participant without a
    // status doesn't get the invited one's.
    const name = useSelector(state => (calleeId ? getParticipantDisplayName(state, calleeId) : invited?.name));
    const status = useSelector(state => (calleeId ? getParticipantPresenceStatus(state, calleeId) : invited?.status));

    // `Connected` becomes `presenceStatus.connected`. A status that has no text of its own is
    // shown as calling, and so is a missing one, for which `lowerFirst` gives empty text.
    const presence = `presenceStatus.${lowerFirst(status)}`;

    return (
        <View id='ringOverlay' style={styles.overlay} testID='ringOverlay'>
            <ParticipantAvatar
                displayName={name}
                participantId={calleeId ?? invited?.id}
                size={AVATAR_SIZE}
                url={calleeId ? undefined : invited?.avatar}
            />
            <Text style={styles.status}>{t(i18n.exists(presence) ? presence : 'presenceStatus.calling')}</Text>
            <Text numberOfLines={2} style={styles.name}>
                {name}
            </Text>
        </View>
    );
}

export const CalleeOverlayHost = () =>
    useSelector(state => state['features/invite'].calleeInfoVisible) ? <CalleeOverlay /> : null;

/**
 * The opacity applies to the whole overlay, so the avatar and the texts are slightly see-through
 * as well.
 */
const styles = StyleSheet.create({
    name: {
        ...typography.heading5,
        color: palette.text01,
        paddingHorizontal: spacing[4],
        textAlign: 'center'
    },
    overlay: {
        ...StyleSheet.absoluteFill,
        alignItems: 'center',
        backgroundColor: 'black',
        gap: spacing[3],
        justifyContent: 'center',
        opacity: 0.8
    },
    status: {
        ...typography.bodyShortRegularLarge,
        color: palette.text01
    }
});
