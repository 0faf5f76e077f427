import { useTranslation } from 'react-i18next';
import { useDispatch } from 'react-redux';

import { openSheet } from '../../base/dialog/actions';
import { IconHangup } from '../../base/icons/constants';
import type { Dispatch } from '../../base/redux/types';
import { ThemedIconButton } from '../../base/ui/components/ThemedIconButton';
import { BUTTON_TYPES } from '../../base/ui/constants';

export function HangupMenuButton() {
    const { t } = useTranslation();
    const dispatch = useDispatch<Dispatch>();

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
