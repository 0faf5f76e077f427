/*
 * Shows a warning label while the room's name is insecure and neither a lobby nor a lock protects
 * the meeting. One selector brings these conditions together, so the label comes and goes as the
 * store changes.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';

import { IconWarning } from '../../base/icons/constants';
import { useSelector } from '../../base/redux/hooks';
import type { RootState } from '../../base/redux/types';
import { AppTheme } from '../../base/theme/constants';
import { StatusLabel } from '../../base/ui/components/StatusLabel';
import isInsecureRoomName from '../../base/util/isInsecureRoomName';
import { getLobbyEnabled } from '../../lobby/functions';
import { isUnsafeRoomWarningEnabled } from '../../prejoin/functions';

/** Strangers could guess the room's name, and nothing keeps them out. */
const isRoomOpenToStrangers = (state: RootState): boolean => {
    const { locked, room } = state['features/base/conference'];

    // Each condition must hold; a lobby or a lock alone is enough to take the label away. While
    // there is no room, isInsecureRoomName isn't called, and Boolean turns the missing name into
    // false.
    return (
        isUnsafeRoomWarningEnabled(state) &&
        Boolean(room && isInsecureRoomName(room)) &&
        !getLobbyEnabled(state) &&
        !locked
    );
};

export function InsecureRoomNameLabel({ onPress }: { onPress: () => void }) {
    const { t } = useTranslation();

    return useSelector(isRoomOpenToStrangers) ? (
        <StatusLabel
            accessibilityLabel={t('security.unsafeRoomActions.meeting')}
            icon={IconWarning}
            onPress={onPress}
            style={styles.label}
        />
    ) : null;
}

const { palette, shape } = AppTheme;

const styles = StyleSheet.create({
    label: {
        backgroundColor: palette.actionDanger,
        borderRadius: shape.borderRadius,
        height: 32
    }
});
