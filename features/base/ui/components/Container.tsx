/*
 * Wraps its children in a plain View or in a Pressable, depending on the handlers and
 * touchFeedback. A change from one to the other makes React mount the children anew, so their
 * state is lost.
 */
import type { Ref } from 'react';
import { Pressable, type StyleProp, View, type ViewProps, type ViewStyle } from 'react-native';

import { UNDERLAY_COLOR } from '../constants';

export interface ContainerProps extends Omit<ViewProps, 'style'> {
    ref?: Ref<View>;
    style?: StyleProp<ViewStyle>;
    onClick?: () => void;
    onLongPress?: () => void;
    /** Light up while held down. */
    touchFeedback?: boolean;
    underlayColor?: string;
    visible?: boolean;
}

/** A view that takes touches when it has something to do with them, and lets them through when it hasn't. */
export function Container({
    children,
    onClick,
    onLongPress,
    style,
    touchFeedback = Boolean(onClick || onLongPress),
    underlayColor = UNDERLAY_COLOR,
    visible = true,
    ...props
}: ContainerProps) {
    if (!visible) {
        return null;
    }
    // With box-none the view itself ignores touches, but its children still get them.
    if (!onClick && !onLongPress && !touchFeedback) {
        return (
            <View pointerEvents='box-none' {...props} style={style}>
                {children}
            </View>
        );
    }

    // The handlers and the style follow the spread props and win over them, while a caller can
    // replace the accessibility role.
    return (
        <Pressable
            accessibilityRole='button'
            {...props}
            onLongPress={onLongPress}
            onPress={onClick}
            style={({ pressed }) => [style, pressed && touchFeedback && { backgroundColor: underlayColor }]}
        >
            {children}
        </Pressable>
    );
}
