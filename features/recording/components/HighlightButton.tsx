/*
 * Shows a label for highlighting while `mayHighlight` holds, and nothing otherwise. A press
 * highlights nothing by itself: it opens the sheet named 'HighlightConfirmSheet', where the user
 * confirms.
 */
import { useTranslation } from 'react-i18next';

import { openSheet } from '../../base/dialog/actions';
import { IconHighlight } from '../../base/icons/constants';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import { StatusLabel } from '../../base/ui/components/StatusLabel';
import { mayHighlight } from '../highlight';

/** Marks a moment of a meeting that is recorded. */
export function HighlightButton() {
    const { t } = useTranslation();
    const dispatch = useDispatch();

    // The hook sits in the condition and not in a branch, so it runs on every render.
    return useSelector(mayHighlight) ? (
        <StatusLabel
            accessibilityLabel={t('recording.highlightMoment')}
            icon={IconHighlight}
            onPress={() => dispatch(openSheet('HighlightConfirmSheet'))}
            testID='label.highlight'
            text={t('recording.highlight')}
        />
    ) : null;
}
