/*
 * Shows a label while audio-only mode is on, and nothing otherwise. The flag in the store decides
 * alone; a press goes to the handler of the parent, if there is one.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';

import { useSelector } from '../../base/redux/hooks';
import { AppTheme } from '../../base/theme/constants';
import { StatusLabel } from '../../base/ui/components/StatusLabel';
import { AUD_LABEL_COLOR } from '../../labels/constants';

export function AudioOnlyLabel({ onPress }: { onPress?: () => void }) {
    const { t } = useTranslation();
    const audioOnly = useSelector(state => state['features/base/audio-only'].enabled);

    return audioOnly ? (
        <StatusLabel
            accessibilityLabel={t('videoStatus.labelTooltipAudioOnly')}
            onPress={onPress}
            style={styles.label}
            text={t('videoStatus.audioOnly')}
        />
    ) : null;
}

/**
 * Height and corners are those of InsecureRoomNameLabel, so the two look alike in one row.
 */
const styles = StyleSheet.create({
    label: {
        backgroundColor: AUD_LABEL_COLOR,
        borderRadius: AppTheme.shape.borderRadius,
        height: 32
    }
});
