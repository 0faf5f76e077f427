import { useEffect, useRef } from 'react';
import { BackHandler } from 'react-native';

/** While mounted (and active), the back key runs this and nothing that lies below. */
export function useBackKey(onBack: () => void, active = true) {
    const latest = useRef(onBack);

    latest.current = onBack;
    useEffect(() => {
        if (!active) {
            return undefined;
        }
        const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
            latest.current();

            return true;
        });

        return () => subscription.remove();
    }, [active]);
}
