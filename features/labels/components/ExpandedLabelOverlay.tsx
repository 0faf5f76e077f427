import { AppTheme } from '../../base/theme/constants';
import { EXPANDED_LABELS } from './expandedLabels';

const { spacing } = AppTheme;

/** The explanation that is open, if any. */
export function ExpandedLabelOverlay({ visibleExpandedLabel }: { visibleExpandedLabel?: string }) {
    const label = EXPANDED_LABELS[visibleExpandedLabel ?? ''];

    return label ? <label.component style={{ top: spacing[label.alwaysOn ? 7 : 1] }} /> : null;
}
