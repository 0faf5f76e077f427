import { StyleSheet, Text } from 'react-native';

import { useText } from '../../base/dialog/hooks';
import { useSelector } from '../../base/redux/hooks';
import { AppTheme } from '../../base/theme/constants';
import { TintedView } from '../../base/ui/components/TintedView';
import { getStandingText } from '../functions';

const { palette, spacing, typography } = AppTheme;

/** A long text is better cut at its end than at both. */
const MAX_LINES = 4;

/** Tells over the picture of a small window why there is none, or an old one. */
export function Standing() {
    const text = useText()(useSelector(getStandingText));

    return text ? (
        <TintedView>
            <Text accessibilityLiveRegion='polite' numberOfLines={MAX_LINES} style={styles.text}>
                {text}
            </Text>
        </TintedView>
    ) : null;
}

const styles = StyleSheet.create({
    text: {
        ...typography.bodyShortBold,
        color: palette.text01,
        margin: spacing[2],
        textAlign: 'center'
    }
});
