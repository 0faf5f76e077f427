import { useNavigation } from '@react-navigation/native';
import { useLayoutEffect, useRef } from 'react';
import { useTranslation } from 'react-i18next';

import { IconArrowLeft } from '../../base/icons/constants';
import { screenHeaderCloseButton } from './components/CloseButton';
import { HeaderNavigationButton } from './components/HeaderNavigationButton';

interface ScreenHeader {
    /** A catalogue key. */
    titleKey?: string;
    /** An X on the left; the screens over a meeting have one already. */
    onClose?: () => void;
    /** An arrow on the left. */
    onBack?: () => void;
    /** A text button on the right. */
    action?: { labelKey: string; onPress: () => void; disabled?: boolean; isBold?: boolean };
}

/** A screen's own header, drawn anew whenever the screen is. */
export function useScreenHeader(header: ScreenHeader) {
    const navigation = useNavigation();
    const { t } = useTranslation();
    const latest = useRef(header);
    const { action, onBack, onClose, titleKey } = header;
    const title = titleKey && t(titleKey);
    const left = onClose ? 'close' : onBack && 'back';

    latest.current = header;
    useLayoutEffect(() => {
        if (title) {
            navigation.setOptions({ title } as object);
        }
    }, [navigation, title]);
    useLayoutEffect(() => {
        if (left === 'close') {
            navigation.setOptions({
                headerLeft: () => screenHeaderCloseButton(() => latest.current.onClose?.())
            } as object);
        } else if (left === 'back') {
            navigation.setOptions({
                headerLeft: () => (
                    <HeaderNavigationButton
                        label={t('dialog.Back')}
                        onPress={() => latest.current.onBack?.()}
                        src={IconArrowLeft}
                    />
                )
            } as object);
        }
    }, [left, navigation, t]);

    const labelKey = action?.labelKey;
    const disabled = action?.disabled;
    const isBold = action?.isBold;

    useLayoutEffect(() => {
        navigation.setOptions({
            // Where the keyboard leaves no room for headers, this one has to stay.
            ...(labelKey && { headerShown: true }),
            headerRight: () =>
                labelKey && (
                    <HeaderNavigationButton
                        disabled={disabled}
                        label={labelKey}
                        // A screen takes a moment to go, and a second press was not meant for it.
                        onPress={() => navigation.isFocused() && latest.current.action?.onPress()}
                        twoActions={isBold}
                    />
                )
        } as object);
    }, [disabled, isBold, labelKey, navigation]);
}
