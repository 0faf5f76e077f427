/*
 * Draws one row for a person: avatar, name, moderator label, raised hand and the states of camera
 * and microphone, with optional buttons beside them. The row holds no state; what it shows comes
 * from its props. Only the part about the person reacts to onPress, as the buttons stand outside
 * of that container.
 */
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { ParticipantAvatar } from '../../avatar/components/ParticipantAvatar';
import { IconView } from '../../icons/components/IconView';
import type { Icon } from '../../icons/types';
import { AppTheme } from '../../theme/constants';
import { Container } from '../../ui/components/Container';
import { AudioStateIcons, FORCE_MUTED_COLOR, MEDIA_STATE, type MediaState, VideoStateIcons } from '../mediaStates';
import { RaisedHandIndicator } from './RaisedHandIndicator';

const { palette, spacing, typography } = AppTheme;

interface ParticipantEntryProps {
    /**
     * Left out, it counts as MEDIA_STATE.NONE, and so does the video state.
     */
    audioMediaState?: MediaState;
    /** Of somebody who is no participant yet. */
    avatarUrl?: string;
    /** Buttons for this person; the local participant has none. */
    children?: ReactNode;
    /**
     * Hides the label even when isModerator is set.
     */
    disableModeratorIndicator?: boolean;
    displayName?: string;
    isModerator?: boolean;
    /**
     * Adds the "you" mark after the name and drops the children, even if some are passed.
     */
    local?: boolean;
    onPress?: () => void;
    participantId?: string;
    raisedHand?: boolean;
    testID?: string;
    videoMediaState?: MediaState;
}

/** A person in every list of people. */
export function ParticipantEntry({
    audioMediaState = MEDIA_STATE.NONE,
    avatarUrl,
    children,
    disableModeratorIndicator,
    displayName = '',
    isModerator,
    local,
    onPress,
    participantId,
    raisedHand,
    testID,
    videoMediaState = MEDIA_STATE.NONE
}: ParticipantEntryProps) {
    const { t } = useTranslation();

    return (
        <View style={styles.row}>
            <Container onClick={onPress} style={styles.person} testID={testID}>
                <ParticipantAvatar displayName={displayName} participantId={participantId} size={32} url={avatarUrl} />
                <View style={styles.texts}>
                    <View style={styles.nameLine}>
                        <Text numberOfLines={1} style={styles.name}>
                            {displayName}
                        </Text>
                        {local && <Text style={styles.you}>({t('chat.you')})</Text>}
                    </View>
                    {isModerator && !disableModeratorIndicator && (
                        <Text style={styles.moderator}>{t('videothumbnail.moderator')}</Text>
                    )}
                </View>
                {raisedHand && <RaisedHandIndicator />}
                <StateIcon icon={VideoStateIcons[videoMediaState]} state={videoMediaState} />
                <StateIcon icon={AudioStateIcons[audioMediaState]} state={audioMediaState} />
            </Container>
            {!local && children && <View style={styles.buttons}>{children}</View>}
        </View>
    );
}

/**
 * A state for which the tables hold no icon draws nothing. Muting by force has a colour of its
 * own; the other states share the usual one.
 */
const StateIcon = ({ icon, state }: { icon?: Icon; state: MediaState }) =>
    icon && (
        <IconView color={state === MEDIA_STATE.FORCE_MUTED ? FORCE_MUTED_COLOR : palette.icon01} size={16} src={icon} />
    );

/**
 * The texts take the width that is left, which pushes the hand and the state icons to the far
 * edge. The name may shrink and is cut to one line, so the "you" mark beside it stays visible.
 * With 300 of inner width, the buttons and the gap have 150 before they wrap, and then they stand
 * at the right end of their own line.
 */
const styles = StyleSheet.create({
    buttons: {
        flexDirection: 'row',
        gap: spacing[2]
    },
    moderator: {
        ...typography.bodyShortRegular,
        alignSelf: 'flex-start',
        color: palette.text03
    },
    name: {
        ...typography.bodyShortBold,
        color: palette.text01,
        flexShrink: 1
    },
    nameLine: {
        flexDirection: 'row',
        gap: spacing[1]
    },
    person: {
        alignItems: 'center',
        // Where this isn't left beside the buttons, they go below: it must be clear whom they are about.
        flexBasis: 150,
        flexDirection: 'row',
        flexGrow: 1,
        flexShrink: 1,
        gap: spacing[3],
        minHeight: 56,
        paddingVertical: spacing[2]
    },
    row: {
        alignItems: 'center',
        flexDirection: 'row',
        flexWrap: 'wrap',
        gap: spacing[2],
        justifyContent: 'flex-end',
        paddingHorizontal: spacing[3]
    },
    texts: {
        flex: 1
    },
    you: {
        ...typography.bodyShortBold,
        color: palette.text01
    }
});
