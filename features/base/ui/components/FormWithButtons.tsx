/*
 * Lays out a scroller that takes the free height and a row of buttons beneath it. On a low screen,
 * as told by the store, both give up vertical padding to leave more room for the fields.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { useSelector } from '../../redux/hooks';
import { isLow } from '../../responsive-ui/functions';
import { AppTheme } from '../../theme/constants';

const { spacing } = AppTheme;

interface Props {
    /** They share the width. */
    buttons: ReactNode;
    children: ReactNode;
}

/** Fields that scroll, and the buttons below them, which stay in sight. */
export function FormWithButtons({ buttons, children }: Props) {
    const low = useSelector(isLow);

    // There is no wrapper, so the parent must be a column with a height of its own. The 'handled'
    // setting lets a control among the fields take a tap while the keyboard is open.
    return (
        <>
            <ScrollView
                contentContainerStyle={[styles.fields, low && styles.lowFields]}
                keyboardShouldPersistTaps='handled'
                style={styles.scroller}
            >
                {children}
            </ScrollView>
            <View style={[styles.buttons, low && styles.lowButtons]}>{buttons}</View>
        </>
    );
}

/**
 * paddingVertical beats the general padding, so the low variants keep their padding at the sides.
 */
const styles = StyleSheet.create({
    buttons: {
        flexDirection: 'row',
        gap: spacing[3],
        padding: spacing[3]
    },
    fields: {
        gap: spacing[3],
        padding: spacing[3]
    },
    lowButtons: {
        paddingVertical: 0
    },
    lowFields: {
        paddingVertical: spacing[1]
    },
    scroller: {
        flex: 1
    }
});
