import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';

import { useSelector } from '../../base/redux/hooks';
import { AppTheme } from '../../base/theme/constants';

/** What is being said, over the pictures: a line for each speaker. */
export function SubtitlesOverlay({ onPress, style }: { onPress: () => void; style?: StyleProp<ViewStyle> }) {
    const { _displaySubtitles, _requestingSubtitles, _transcriptMessages } = useSelector(
        state => state['features/subtitles']
    );

    return _displaySubtitles && _requestingSubtitles && _transcriptMessages.size > 0 ? (
        <View pointerEvents='box-none' style={[styles.lines, style]} testID='subtitles'>
            {[..._transcriptMessages].map(([id, { speaker, text }]) => (
                <Text key={id} onPress={onPress} style={styles.line}>
                    {speaker ? `${speaker}: ${text}` : text}
                </Text>
            ))}
        </View>
    ) : null;
}

const { palette, shape, spacing, typography } = AppTheme;

const styles = StyleSheet.create({
    line: {
        ...typography.bodyShortRegular,
        backgroundColor: palette.uiBackground,
        borderRadius: shape.borderRadius,
        color: palette.text01,
        overflow: 'hidden',
        paddingHorizontal: spacing[2],
        paddingVertical: spacing[1]
    },
    lines: {
        alignItems: 'center',
        gap: spacing[1],
        margin: spacing[2]
    }
});
