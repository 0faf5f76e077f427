/*
 * Shows a notice while the user is the only one in a joined meeting, with a button to invite
 * others where that is allowed. The test for being alone and the panel's width are exported, so
 * that the screen around it can leave room by the same rule and measure. A press dispatches a
 * thunk that either tells the host or starts the invitation here.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { conferenceOutInvite } from '../../base/conference/actions';
import { getIsConferenceJoined, getRoomName } from '../../base/conference/functions';
import { IconAddUser } from '../../base/icons/constants';
import { getParticipantCountWithFake } from '../../base/participants/functions';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import type { RootState, Thunk } from '../../base/redux/types';
import { isWide } from '../../base/responsive-ui/functions';
import { AppTheme } from '../../base/theme/constants';
import { TapShield } from '../../base/ui/components/TapShield';
import { ThemedButton } from '../../base/ui/components/ThemedButton';
import { BUTTON_TYPES, LABEL_SIZE } from '../../base/ui/constants';
import { BAR_HEIGHT } from '../../filmstrip/constants';
import { doInvitePeople } from '../../invite/actions';
import { isExternalInvitationEnabled, shouldRenderInviteButton } from '../../participants-pane/functions';

const { palette, shape, spacing, typography } = AppTheme;

/** What an avatar in the middle leaves of a phone held sideways. */
export const ALONE_PANEL_WIDTH = '32%';

/**
 * The count alone is not enough: it may be 1 before the meeting is joined, when nobody can tell
 * yet who else is there.
 */
export const isAloneInMeeting = (state: RootState) =>
    getIsConferenceJoined(state) && getParticipantCountWithFake(state) === 1;

/** Tells who is alone in a meeting so, and offers to change it. */
export function AloneInMeetingPanel() {
    const { t } = useTranslation();
    const dispatch = useDispatch();
    const alone = useSelector(isAloneInMeeting);
    const canInvite = useSelector(shouldRenderInviteButton);
    const wide = useSelector(isWide);
    const { right } = useSafeAreaInsets();
    // Keeps the button disabled while the share dialog is open, so that a second press doesn't
    // start another invitation.
    const isInviting = useSelector(state => state['features/share-room'].shareDialogVisible);

    // In a wide window the panel lies over the right side of its parent, and the safe inset is
    // added to its padding. In a narrow one it takes a height of 96 in the column. With box-none,
    // taps beside the text and the button go through to what lies below.
    return alone ? (
        <View
            pointerEvents='box-none'
            style={[styles.panel, wide ? [styles.wide, { paddingRight: spacing[2] + right }] : styles.narrow]}
        >
            <Text style={styles.message}>{t('lonelyMeetingExperience.youAreAlone')}</Text>
            {canInvite && (
                <ThemedButton
                    disabled={isInviting}
                    icon={IconAddUser}
                    labelKey='lonelyMeetingExperience.button'
                    onClick={() => dispatch(inviteOthers())}
                    type={BUTTON_TYPES.PRIMARY}
                />
            )}
            <TapShield />
        </View>
    ) : null;
}

/** The host may want to invite in its own way. */
const inviteOthers = (): Thunk => (dispatch, getState) => {
    // Read when the button is pressed and not at render, so the choice and the room's name are
    // those of that moment.
    const state = getState();

    if (isExternalInvitationEnabled(state)) {
        dispatch(conferenceOutInvite(getRoomName(state)));
    } else {
        dispatch(doInvitePeople());
    }
};

/**
 * In the wide style, top and bottom keep the panel clear of both bars and of one row of labels;
 * the content is centred between them.
 */
const styles = StyleSheet.create({
    message: {
        ...typography.bodyLongRegular,
        backgroundColor: 'rgba(0, 0, 0, 0.6)',
        borderRadius: shape.borderRadius,
        color: palette.text01,
        paddingHorizontal: spacing[2],
        textAlign: 'center'
    },
    narrow: {
        height: 96
    },
    panel: {
        alignItems: 'center',
        gap: spacing[2],
        justifyContent: 'center'
    },
    wide: {
        bottom: BAR_HEIGHT,
        paddingLeft: spacing[2],
        position: 'absolute',
        right: 0,
        // Labels stand below the title bar.
        top: BAR_HEIGHT + LABEL_SIZE + spacing[2],
        width: ALONE_PANEL_WIDTH
    }
});
