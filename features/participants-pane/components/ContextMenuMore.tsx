/*
 * Draws the sheet with which a moderator stops everybody's video or decides whether the others may
 * turn on their microphone and camera. The video button hides the sheet and leaves the rest to
 * MuteEveryoneDialog. The two permissions dispatch a request and leave the sheet alone, so their
 * ticks can follow the store while it is open.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text } from 'react-native';

import { requestModeration } from '../../av-moderation/actions';
import { isEnabled, isSupported } from '../../av-moderation/functions';
import { hideSheet, openDialog } from '../../base/dialog/actions';
import { BottomSheet } from '../../base/dialog/components/BottomSheet';
import { bottomSheetStyles } from '../../base/dialog/constants';
import { IconCheck, IconVideoOff } from '../../base/icons/constants';
import { MEDIA_TYPE } from '../../base/media/constants';
import { getParticipantCount, isEveryoneModerator } from '../../base/participants/functions';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import { AppTheme } from '../../base/theme/constants';
import { ToolbarButton } from '../../base/toolbox/components/ToolbarButton';
import { Divider } from '../../base/ui/components/Divider';

const row = { showLabel: true, styles: bottomSheetStyles.buttons };

/** What a moderator may do besides muting everybody. */
export function ContextMenuMore() {
    const { t } = useTranslation();
    const dispatch = useDispatch();
    // Permissions matter only to those who aren't moderators. Three moderators among themselves
    // don't see them, two moderators and a guest do. Someone alone sees them even as the only
    // moderator, and can set them before others arrive.
    const canModerate = useSelector(
        state => isSupported()(state) && (getParticipantCount(state) === 1 || !isEveryoneModerator(state))
    );

    return (
        <BottomSheet>
            <ToolbarButton
                {...row}
                afterClick={() => dispatch(hideSheet())}
                icon={IconVideoOff}
                label='participantsPane.actions.stopEveryonesVideo'
                onClick={() => dispatch(openDialog('MuteEveryoneDialog', { mediaType: MEDIA_TYPE.VIDEO }))}
            />
            {canModerate && (
                <>
                    <Divider />
                    <Text style={styles.heading}>{t('participantsPane.actions.allow')}</Text>
                    <Permission mediaType={MEDIA_TYPE.AUDIO} />
                    <Permission mediaType={MEDIA_TYPE.VIDEO} />
                </>
            )}
        </BottomSheet>
    );
}

/** Checked while everybody may. */
function Permission({ mediaType }: { mediaType: 'audio' | 'video' }) {
    const dispatch = useDispatch();
    // Moderation is the reverse of permission: while it is on, the tick is hidden, and a press
    // asks for false, which lets everybody speak or show video again.
    const isModerated = useSelector(isEnabled(mediaType));

    // The styles given here come after the spread of row and replace its styles whole, so the
    // shared ones are spread in again and only iconStyle differs.
    return (
        <ToolbarButton
            {...row}
            icon={IconCheck}
            label={`participantsPane.actions.${mediaType}Moderation`}
            onClick={() => dispatch(requestModeration(mediaType, !isModerated))}
            styles={{
                ...bottomSheetStyles.buttons,
                iconStyle: [bottomSheetStyles.buttons.iconStyle, isModerated && styles.unchecked]
            }}
            toggled={!isModerated}
        />
    );
}

const { palette, spacing, typography } = AppTheme;

/**
 * An unchecked tick is made transparent and not left out, so that the label stays in its place.
 */
const styles = StyleSheet.create({
    heading: {
        ...typography.bodyShortRegularLarge,
        alignSelf: 'flex-start',
        color: palette.text02,
        paddingHorizontal: spacing[3],
        paddingVertical: spacing[2]
    },
    unchecked: {
        color: 'transparent'
    }
});
