import { useEffect, useRef, useState } from 'react';
import { BackHandler, Keyboard } from 'react-native';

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

export function useIsKeyboardOpen(): boolean {
    const [isOpen, setOpen] = useState(() => Keyboard.isVisible());

    useEffect(() => {
        const subscriptions = [
            Keyboard.addListener('keyboardDidShow', () => setOpen(true)),
            Keyboard.addListener('keyboardDidHide', () => setOpen(false))
        ];

        return () => {
            for (const subscription of subscriptions) {
                subscription.remove();
            }
        };
    }, []);

    return isOpen;
}
