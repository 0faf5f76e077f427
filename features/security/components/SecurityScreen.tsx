/*
 * Shows the lobby switch and the section about the password, as far as the selectors allow them.
 * Moderators can change the password, others just read about it. The lobby switch keeps a state of
 * its own beside the one in the store, so that it moves at once and is corrected when the meeting
 * answers.
 */
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { isLocalParticipantModerator } from '../../base/participants/functions';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import { AppTheme } from '../../base/theme/constants';
import { ScreenContainer } from '../../base/ui/components/ScreenContainer';
import { ToggleRow } from '../../base/ui/components/ToggleRow';
import { toggleLobbyMode } from '../../lobby/actions';
import { getLobbyEnabled } from '../../lobby/functions';
import { NotificationsContainer } from '../../notifications/components/NotificationsContainer';
import { RoomPassword } from '../../room-lock/components/RoomPassword';
import { LOCK_NOTIFICATION_ID } from '../../room-lock/constants';
import { isLobbySwitchVisible, isPasswordSectionVisible } from '../functions';

/** Who can come into the meeting. */
export function SecurityScreen() {
    const { t } = useTranslation();
    const isModerator = useSelector(isLocalParticipantModerator);
    // This already asks for a moderator, so the lobby section needs no check of its own, unlike
    // the password section below.
    const hasLobby = useSelector(isLobbySwitchVisible);
    const hasPassword = useSelector(isPasswordSectionVisible);

    return (
        <ScreenContainer
            // A refusal is told while this screen still lies over the meeting.
            footerComponent={() => <NotificationsContainer only={LOCK_NOTIFICATION_ID} />}
        >
            <ScrollView contentContainerStyle={styles.content} keyboardShouldPersistTaps='handled'>
                {hasLobby && <LobbySection />}
                {hasPassword && (
                    <View style={styles.section}>
                        <Text style={styles.text}>{t(isModerator ? 'security.about' : 'security.aboutReadOnly')}</Text>
                        {isModerator && <RoomPassword />}
                    </View>
                )}
            </ScrollView>
        </ScreenContainer>
    );
}

function LobbySection() {
    const { t } = useTranslation();
    const dispatch = useDispatch();
    const enabled = useSelector(getLobbyEnabled);
    /** What the user wants, until the meeting answers. */
    const [checked, setChecked] = useState(enabled);
    // Moves the switch before the answer is there. After a refusal the store's value hasn't
    // changed and the effect below doesn't run, so the catch has to put the switch back: a refused
    // true becomes false again.
    const toggle = (wanted: boolean) => {
        setChecked(wanted);
        dispatch(toggleLobbyMode(wanted)).catch(() => setChecked(!wanted));
    };

    // Takes over what the store says whenever that changes, also when the lobby was switched by
    // somebody else.
    useEffect(() => setChecked(enabled), [enabled]);

    return (
        <View style={styles.section}>
            <Text style={styles.text}>{t('lobby.enableDialogText')}</Text>
            <ToggleRow checked={checked} label={t('lobby.toggleLabel')} onChange={toggle} testID='lobby.toggle' />
        </View>
    );
}

/**
 * Read by the components when they render, by which time these lines have run.
 */
const { palette, spacing, typography } = AppTheme;

const styles = StyleSheet.create({
    content: {
        gap: spacing[4],
        padding: spacing[3]
    },
    section: {
        gap: spacing[3]
    },
    text: {
        ...typography.bodyLongRegular,
        color: palette.text01
    }
});
