/*
 * Makes the close button for a screen's header. The label needs a hook, so the button is a
 * component, and screenHeaderCloseButton wraps it for callers that have just a handler.
 */
import { useTranslation } from 'react-i18next';

import { IconCloseLarge } from '../../../base/icons/constants';
import { HeaderNavigationButton } from './HeaderNavigationButton';

function CloseButton({ onPress }: { onPress: () => void }) {
    const { t } = useTranslation();

    return (
        <HeaderNavigationButton
            label={t('dialog.close')}
            onPress={onPress}
            src={IconCloseLarge}
            testID='screen.close'
        />
    );
}

export const screenHeaderCloseButton = (onPress: () => void) => <CloseButton onPress={onPress} />;
