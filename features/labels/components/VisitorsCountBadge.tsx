/*
 * Shows the number of visitors to those who aren't visitors themselves. The visible text is
 * shortened by cutting, not rounding, so 1999 reads "1.9K" and 1000 reads "1K", while the
 * accessibility label is given the exact count.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';

import { iAmVisitor } from '../../base/conference/functions';
import { IconUsers } from '../../base/icons/constants';
import { useSelector } from '../../base/redux/hooks';
import { AppTheme } from '../../base/theme/constants';
import { StatusLabel } from '../../base/ui/components/StatusLabel';
import { getVisitorsCount } from '../../visitors/functions';

const { palette } = AppTheme;

/** 1234 is "1.2K". */
const shorten = (count: number): string => (count < 1000 ? String(count) : `${Math.floor(count / 100) / 10}K`);

export function VisitorsCountBadge() {
    const { t } = useTranslation();
    // For a visitor the count is taken as 0, which hides the badge in the same way as a meeting
    // without visitors.
    const count = useSelector(state => (iAmVisitor(state) ? 0 : getVisitorsCount(state)));

    return count > 0 ? (
        <StatusLabel
            accessibilityLabel={t('visitors.labelTooltip', { count })}
            icon={IconUsers}
            iconColor={palette.uiBackground}
            style={styles.label}
            text={shorten(count)}
            textStyle={styles.text}
        />
    ) : null;
}

const styles = StyleSheet.create({
    label: {
        backgroundColor: palette.warning02
    },
    text: {
        color: palette.uiBackground
    }
});
