/*
 * Draws a translated title and two buttons, each of which first calls `onRetry` and then
 * dispatches where to go. It keeps no state: the caller decides what `onRetry` brings back, and
 * the store and the translations come from the providers around it.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { useDispatch } from '../../base/redux/hooks';
import { AppTheme } from '../../base/theme/constants';
import { ThemedButton } from '../../base/ui/components/ThemedButton';
import { BUTTON_TYPES } from '../../base/ui/constants';
import { appNavigate, reloadNow } from '../../meeting-entry/actions';

const { palette, spacing, typography } = AppTheme;

/** In place of screens that can't be drawn: a way back into the meeting, and a way out. */
export function CrashScreen({ onRetry }: { onRetry: () => void }) {
    const dispatch = useDispatch();
    const { t } = useTranslation();

    return (
        <View style={styles.screen}>
            <Text style={styles.text}>{t('dialog.conferenceReloadTitle')}</Text>
            <ThemedButton
                labelKey='dialog.rejoinNow'
                onClick={() => {
                    // Comes before the reload so that the caller can put its screens back. Without
                    // it this screen would stay in place, whatever the reload achieves.
                    onRetry();
                    dispatch(reloadNow());
                }}
                type={BUTTON_TYPES.PRIMARY}
            />
            <ThemedButton
                labelKey='dialog.Cancel'
                onClick={() => {
                    onRetry();
                    // Without an address this leaves the meeting instead of opening one.
                    dispatch(appNavigate());
                }}
                type={BUTTON_TYPES.TERTIARY}
            />
        </View>
    );
}

const styles = StyleSheet.create({
    screen: {
        alignItems: 'center',
        backgroundColor: palette.uiBackground,
        flex: 1,
        gap: spacing[3],
        justifyContent: 'center',
        padding: spacing[4]
    },
    text: {
        ...typography.bodyLongRegularLarge,
        color: palette.text01,
        textAlign: 'center'
    }
});
