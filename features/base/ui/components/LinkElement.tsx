/*
 * Draws underlined text and hands its url to the platform when pressed. Being a Text itself, it
 * can flow within another Text, as LinkifiedText uses it. The caller's style can override the
 * colour and the underline.
 */
import type { ReactNode } from 'react';
import { Linking, type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native';

import { AppTheme } from '../../theme/constants';

interface Props {
    children?: ReactNode;
    style?: StyleProp<TextStyle>;
    url: string;
}

/** A text that opens an address. */
export function LinkElement({ children, style, url }: Props) {
    return (
        <Text accessibilityRole='link' onPress={() => Linking.openURL(url)} style={[styles.link, style]}>
            {children}
        </Text>
    );
}

const styles = StyleSheet.create({
    link: {
        color: AppTheme.palette.link01,
        textDecorationLine: 'underline'
    }
});
