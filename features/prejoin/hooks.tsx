/*
 * Gives the calling screen a translated title and a close button that runs the function from
 * useWayOut. A layout effect sets both before the screen is painted, and again when one of its
 * inputs changes.
 */
import { useNavigation } from '@react-navigation/native';
import { useLayoutEffect } from 'react';
import { useTranslation } from 'react-i18next';

import { screenHeaderCloseButton } from '../mobile/navigation/components/closeButtons';
import { useWayOut } from '../mobile/navigation/hooks';

/** Header and back key of the screens before a meeting. */
export function usePreJoinHeader() {
    const navigation = useNavigation();
    const { t } = useTranslation();
    const leave = useWayOut();

    useLayoutEffect(() => {
        navigation.setOptions({
            headerLeft: () => screenHeaderCloseButton(leave),
            title: t('prejoin.joinMeeting')
        } as object);
    }, [leave, navigation, t]);
}
