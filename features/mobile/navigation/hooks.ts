import { useIsFocused } from '@react-navigation/native';
import { useCallback } from 'react';
import { useTranslation } from 'react-i18next';
import { shallowEqual } from 'react-redux';

import { useDispatch, useSelector } from '../../base/redux/hooks';
import { useBackKey } from '../../base/ui/hooks';
import { appNavigate } from '../../meeting-entry/actions';
import type { ScreenEntry } from './types';

/** The screens that are there now, as a stack takes them. */
export function useScreens(screens: ScreenEntry[]) {
    const { t } = useTranslation();
    const there = useSelector(state => screens.filter(({ isThere }) => isThere?.(state) ?? true), shallowEqual);

    return there.map(({ getComponent, name, options, titleKey }) => ({
        getComponent,
        name,
        options: titleKey ? { ...options, title: t(titleKey) } : options
    }));
}

/** On the way into a meeting there is no screen to go back to: the back key, and what comes back, give the meeting up. */
export function useWayOut(): () => void {
    const dispatch = useDispatch();
    const leave = useCallback(() => {
        dispatch(appNavigate());
    }, [dispatch]);

    useBackKey(leave, useIsFocused());

    return leave;
}
