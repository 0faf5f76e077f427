import { useEffect, useRef, useState } from 'react';
import { Animated } from 'react-native';

import { generateRoomWithoutSeparator } from '../base/util/generateRoomName';

/** Milliseconds for which a suggestion stays, and after which its next letter appears. */
const RENEWAL_TIME = 10_000;
const TYPING_TIME = 70;

/**
 * A new room's name now and then, typed letter by letter into the field's placeholder. While the user types there is no
 * placeholder, and the last suggestion still counts.
 */
export function useSuggestedRoom(isIdle: boolean): { suggestion: string; placeholder: string } {
    const [suggestion, setSuggestion] = useState('');
    const [typed, setTyped] = useState(0);

    useEffect(() => {
        if (!isIdle) {
            return undefined;
        }
        const renew = () => {
            setSuggestion(generateRoomWithoutSeparator());
            setTyped(1);
        };
        const timer = setInterval(renew, RENEWAL_TIME);

        renew();

        return () => clearInterval(timer);
    }, [isIdle]);
    useEffect(() => {
        if (!isIdle || typed >= suggestion.length) {
            return undefined;
        }
        const timer = setTimeout(() => setTyped(typed + 1), TYPING_TIME);

        return () => clearTimeout(timer);
    }, [isIdle, suggestion, typed]);

    return { placeholder: isIdle ? suggestion.slice(0, typed) : '', suggestion };
}

/** An opacity that follows, and whether anything is to be seen yet or still. */
export function useFade(isVisible: boolean, duration: number): [Animated.Value, boolean] {
    const opacity = useRef(new Animated.Value(isVisible ? 1 : 0)).current;
    const [isShown, setShown] = useState(isVisible);

    useEffect(() => {
        if (isVisible) {
            setShown(true);
        }
        const fade = Animated.timing(opacity, { duration, toValue: isVisible ? 1 : 0, useNativeDriver: true });

        fade.start(({ finished }) => finished && setShown(isVisible));

        return () => fade.stop();
    }, [duration, isVisible, opacity]);

    return [opacity, isShown];
}
