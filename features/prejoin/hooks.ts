import { useNavigation } from '@react-navigation/native';
import { useLayoutEffect } from 'react';

import { useSelector } from '../base/redux/hooks';
import { isLow } from '../base/responsive-ui/functions';
import { useWayOut } from '../mobile/navigation/hooks';
import { useScreenHeader } from '../mobile/navigation/useScreenHeader';

/** Header and back key of the screens before a meeting. */
export function usePreJoinHeader() {
    const navigation = useNavigation();
    const low = useSelector(isLow);

    useScreenHeader({ onClose: useWayOut(), titleKey: 'prejoin.joinMeeting' });
    useLayoutEffect(() => navigation.setOptions({ headerShown: !low } as object), [low, navigation]);
}
