/*
 * Ties React components to two native event sources, the back key and the keyboard, and removes
 * the listeners on unmount.
 */
import { useEffect, useRef, useSyncExternalStore } from 'react';
import { BackHandler, Keyboard } from 'react-native';

/** While mounted (and active), the back key runs this and nothing that lies below. */
export function useBackKey(onBack: () => void, active = true) {
    const latest = useRef(onBack);

    // Refreshed on each render, so the listener calls the newest onBack without subscribing again,
    // which would move it ahead of listeners added later.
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

function followKeyboard(listener: () => void) {
    const subscriptions = [
        Keyboard.addListener('keyboardDidShow', listener),
        Keyboard.addListener('keyboardDidHide', listener)
    ];

    return () => {
        for (const subscription of subscriptions) {
            subscription.remove();
        }
    };
}

/**
 * The snapshot is read again after subscribing, so a change between render and subscription isn't
 * missed.
 */
export const useIsKeyboardOpen = (): boolean => useSyncExternalStore(followKeyboard, () => Keyboard.isVisible());
