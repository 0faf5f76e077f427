/*
 * Opens the sheet with the ways out instead of leaving at once. It isn't built on ToolbarButton,
 * so it translates its own label, and it takes no props: its look is fixed here.
 */
import { useTranslation } from 'react-i18next';

import { openSheet } from '../../base/dialog/actions';
import { IconHangup } from '../../base/icons/constants';
import { useDispatch } from '../../base/redux/hooks';
import { ThemedIconButton } from '../../base/ui/components/ThemedIconButton';
import { BUTTON_TYPES } from '../../base/ui/constants';

export function HangupMenuButton() {
    const { t } = useTranslation();
    const dispatch = useDispatch();

    return (
        <ThemedIconButton
            accessibilityLabel={t('toolbar.accessibilityLabel.hangup')}
            onPress={() => dispatch(openSheet('HangupMenu'))}
            src={IconHangup}
            testID='toolbar.hangupMenu'
            type={BUTTON_TYPES.PRIMARY}
        />
    );
}
