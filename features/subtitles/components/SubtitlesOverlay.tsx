/*
 * Draws the current subtitle lines over the meeting while subtitles are both requested and to be
 * displayed. The lines come from the store, where each message id has one line, and they appear
 * and go as that map changes. Touches beside the text pass through to what lies below, while a tap
 * on the text calls onPress.
 */
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';

import { useSelector } from '../../base/redux/hooks';
import { AppTheme } from '../../base/theme/constants';
import { SUBTITLES_HEIGHT } from '../constants';
import { areSubtitlesShown } from '../functions';

/** What is being said, over the pictures: a line for each speaker. */
export function SubtitlesOverlay({ onPress, style }: { onPress: () => void; style?: StyleProp<ViewStyle> }) {
    // A map keeps the order of insertion, so a line that is corrected stays in its place.
    const lines = useSelector(state => state['features/subtitles']._transcriptMessages);

    return useSelector(areSubtitlesShown) ? (
        <View pointerEvents='box-none' style={[styles.lines, style]} testID='subtitles'>
            {[...lines].map(([id, { speaker, text }]) => (
                <View key={id} pointerEvents='box-none' style={styles.line}>
                    <Text onPress={onPress} style={styles.text}>
                        {speaker ? `${speaker}: ${text}` : text}
                    </Text>
                </View>
            ))}
        </View>
    ) : null;
}

const { palette, shape, spacing, typography } = AppTheme;

/**
 * The minimum height holds the room for two lines even when nobody speaks, and lines gather at its
 * bottom.
 */
const styles = StyleSheet.create({
    /** Of a long speech, the end counts. */
    line: {
        backgroundColor: palette.uiBackground,
        borderRadius: shape.borderRadius,
        justifyContent: 'flex-end',
        maxHeight: 2 * typography.bodyShortRegular.lineHeight,
        overflow: 'hidden',
        paddingHorizontal: spacing[2]
    },
    lines: {
        alignItems: 'center',
        gap: spacing[1],
        justifyContent: 'flex-end',
        minHeight: SUBTITLES_HEIGHT,
        padding: spacing[2]
    },
    text: {
        ...typography.bodyShortRegular,
        color: palette.text01
    }
});
