/*
 * Fills the screen with an invisible Pressable and places the menu over it at the bottom. A touch
 * that misses the menu, the back key and the menu's own onCancel all end in the same cancel from
 * useModalDialog.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';

import { useModalDialog } from '../../base/dialog/hooks';
import { AppTheme } from '../../base/theme/constants';
import { useBackKey } from '../../base/ui/hooks';
import { ReactionMenu } from './ReactionMenu';

const { palette, shape, spacing } = AppTheme;

/** The menu, above the button that opens it. A touch beside it closes it. */
export function ReactionMenuDialog() {
    const { cancel } = useModalDialog({});

    useBackKey(cancel);

    // The Pressable has to come before the menu, since later siblings lie on top; the other way
    // round it would take the menu's touches.
    return (
        <SafeAreaView style={styles.screen}>
            <Pressable
                accessible={false}
                onPress={cancel}
                style={StyleSheet.absoluteFill}
                testID='reactionMenu.beside'
            />
            <View style={styles.menu}>
                <ReactionMenu onCancel={cancel} />
            </View>
        </SafeAreaView>
    );
}

const styles = StyleSheet.create({
    menu: {
        backgroundColor: palette.ui01,
        borderRadius: 2 * shape.borderRadius,
        marginBottom: spacing[10],
        maxWidth: 360,
        width: '100%'
    },
    screen: {
        ...StyleSheet.absoluteFill,
        alignItems: 'center',
        justifyContent: 'flex-end'
    }
});
