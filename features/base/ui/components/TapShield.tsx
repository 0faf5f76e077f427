import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

/** Milliseconds in which a tap may still come that was meant for what was there before. */
const TAP_DELAY = 300;

const takeTouch = () => true;

interface Props {
    /** Tells what stands in a place where one thing follows another. */
    shows?: unknown;
}

/**
 * The last child of whatever can appear under a finger: it lies over all of that, and for a moment takes the taps that
 * were meant for something else. What is only drawn again takes taps at once.
 */
export function TapShield({ shows = true }: Props) {
    const [settled, setSettled] = useState<unknown>();

    useEffect(() => {
        const timer = setTimeout(() => setSettled(shows), TAP_DELAY);

        return () => clearTimeout(timer);
    }, [shows]);

    return settled === shows ? null : (
        <View onStartShouldSetResponder={takeTouch} style={StyleSheet.absoluteFill} testID='tapShield' />
    );
}
