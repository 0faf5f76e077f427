/*
 * Asks for confirmation before a moment of the meeting is highlighted. Both buttons close the
 * sheet, and only the primary one goes on to dispatch `highlightMeetingMoment`. The component
 * takes no props and holds no state, so opening and closing it is left entirely to the sheet
 * actions.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { hideSheet } from '../../base/dialog/actions';
import { BottomSheet } from '../../base/dialog/components/BottomSheet';
import { useDispatch } from '../../base/redux/hooks';
import { AppTheme } from '../../base/theme/constants';
import { ThemedButton } from '../../base/ui/components/ThemedButton';
import { BUTTON_TYPES } from '../../base/ui/constants';
import { highlightMeetingMoment } from '../highlight';

export function HighlightConfirmSheet() {
    const { t } = useTranslation();
    const dispatch = useDispatch();

    return (
        <BottomSheet>
            <View style={styles.sheet}>
                <Text style={styles.heading}>{t('recording.highlightMoment')}?</Text>
                <Text style={styles.text}>{t('recording.highlightMomentSucessDescription')}</Text>
                <ThemedButton
                    labelKey='recording.highlight'
                    onClick={() => {
                        // Closing comes first, so the sheet does not stay open for the outcome of
                        // the highlight; nothing here reads what the second dispatch returns.
                        dispatch(hideSheet());
                        dispatch(highlightMeetingMoment());
                    }}
                    type={BUTTON_TYPES.PRIMARY}
                />
                <ThemedButton
                    labelKey='dialog.Cancel'
                    onClick={() => dispatch(hideSheet())}
                    type={BUTTON_TYPES.SECONDARY}
                />
            </View>
        </BottomSheet>
    );
}

/**
 * Declared below the component that uses the styles, which works because they are read at render
 * time, after the module has been evaluated.
 */
const { palette, spacing, typography } = AppTheme;

const styles = StyleSheet.create({
    heading: {
        ...typography.heading5,
        color: palette.text01
    },
    sheet: {
        gap: spacing[3],
        padding: spacing[3],
        paddingBottom: spacing[4]
    },
    text: {
        ...typography.bodyShortRegularLarge,
        color: palette.text01
    }
});
