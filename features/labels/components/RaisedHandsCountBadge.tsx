/*
 * Shows how many participants have a hand raised, as a label that passes presses to its parent. It
 * follows the queue in the store and disappears when that is empty.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';

import { IconRaiseHand } from '../../base/icons/constants';
import { getRaiseHandsQueue } from '../../base/participants/functions';
import { useSelector } from '../../base/redux/hooks';
import { AppTheme } from '../../base/theme/constants';
import { StatusLabel } from '../../base/ui/components/StatusLabel';

const { palette, shape } = AppTheme;

export function RaisedHandsCountBadge({ onPress }: { onPress: () => void }) {
    const { t } = useTranslation();
    // Selects the length and not the queue, so a new array with as many hands gives an equal
    // value.
    const count = useSelector(state => getRaiseHandsQueue(state).length);

    return count > 0 ? (
        <StatusLabel
            accessibilityLabel={`${t('raisedHandsLabel')}: ${count}`}
            icon={IconRaiseHand}
            iconColor={palette.uiBackground}
            onPress={onPress}
            style={styles.label}
            text={String(count)}
            textStyle={styles.text}
        />
    ) : null;
}

const styles = StyleSheet.create({
    label: {
        backgroundColor: palette.warning02,
        borderRadius: shape.borderRadius
    },
    text: {
        color: palette.uiBackground
    }
});
