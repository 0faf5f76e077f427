import { useNavigation } from '@react-navigation/native';
import { useCallback, useLayoutEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { useDispatch } from 'react-redux';

import { appNavigate } from '../app/actions';
import type { Dispatch } from '../base/redux/types';
import { screenHeaderCloseButton } from '../mobile/navigation/components/closeButtons';

/** Gives a screen before the meeting its header; what comes back gives the meeting up. */
export function usePreJoinHeader(): () => void {
    const dispatch: Dispatch = useDispatch();
    const navigation = useNavigation();
    const { t } = useTranslation();
    const leave = useCallback(() => {
        dispatch(appNavigate());
    }, [dispatch]);

    useLayoutEffect(() => {
        navigation.setOptions({
            headerLeft: () => screenHeaderCloseButton(leave),
            title: t('prejoin.joinMeeting')
        } as object);
    }, [leave, navigation, t]);

    return leave;
}
