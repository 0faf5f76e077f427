/*
 * Draws a row that marks itself with a check and bold text when it is the chosen one. It holds no
 * choice: a press only calls onPress, and the mark moves when the parent passes a new isChosen.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native';

import { IconView } from '../../icons/components/IconView';
import { IconCheck } from '../../icons/constants';
import { AppTheme } from '../../theme/constants';

interface Props {
    isChosen: boolean;
    label: string;
    /**
     * Without it the label takes the colour text03, chosen or not.
     */
    onPress?: () => void;
    testID?: string;
}

/** One of a list of which one is chosen, over the whole width. */
export const ChoiceRow = ({ isChosen, label, onPress, testID }: Props) => (
    <Pressable
        accessibilityRole='radio'
        accessibilityState={{ checked: isChosen }}
        onPress={onPress}
        style={({ pressed }) => [styles.row, pressed && styles.pressed]}
        testID={testID}
    >
        <View style={styles.mark}>{isChosen && <IconView color={palette.icon01} size={20} src={IconCheck} />}</View>
        <Text style={[styles.label, isChosen && styles.chosen, !onPress && styles.fixed]}>{label}</Text>
    </Pressable>
);

/**
 * May stand below the component, whose body reads these values only when it renders, after the
 * module has loaded.
 */
const { palette, spacing, typography } = AppTheme;

/**
 * The mark keeps its width of 32 when empty, so chosen and other labels begin at the same place.
 */
const styles = StyleSheet.create({
    chosen: {
        ...typography.bodyShortBoldLarge
    },
    fixed: {
        color: palette.text03
    },
    label: {
        ...typography.bodyShortRegularLarge,
        color: palette.text01,
        flex: 1
    },
    mark: {
        width: 32
    },
    pressed: {
        backgroundColor: palette.ui03
    },
    row: {
        alignItems: 'center',
        flexDirection: 'row',
        minHeight: spacing[7],
        paddingHorizontal: spacing[3]
    }
});
