/*
 * Fills the screen with the theme's background and puts the bottom toolbar at its lower end; it
 * keeps no state of its own.
 */
import { StyleSheet, View } from 'react-native';

import { AppTheme } from '../../base/theme/constants';
import { BottomToolbar } from '../../toolbox/components/BottomToolbar';

/** The meeting. */
export function Conference() {
    return (
        <View style={styles.screen}>
            <BottomToolbar />
        </View>
    );
}

const styles = StyleSheet.create({
    screen: {
        backgroundColor: AppTheme.palette.uiBackground,
        flex: 1,
        justifyContent: 'flex-end'
    }
});
