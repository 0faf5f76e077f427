import { type StyleProp, StyleSheet } from 'react-native';

type Style = Record<string, any>;
type StyleList = (Style | false | null | undefined)[];

/** One list with the styles of both, in order. */
export function combineStyles<A, B>(a: StyleProp<A>, b: StyleProp<B>): StyleProp<any> {
    return [a, b].filter(Boolean).flat() as StyleList;
}

/** One flat record out of a style or of nested lists of them: later ones win. */
export const styleTypeToObject = (style: StyleProp<any>): Style => StyleSheet.flatten(style) ?? {};

/** The colour with the given opacity. Names and colours that have an opacity already come back unchanged. */
export function getRGBAFormat(color: string, opacity: number): string {
    const hex = /^#([0-9a-f]{6}|[0-9a-f]{3})$/i.exec(color)?.[1];

    if (hex) {
        const digits = hex.length === 3 ? [...hex].map(digit => digit + digit).join('') : hex;

        return `#${digits}${Math.round(opacity * 255)
            .toString(16)
            .padStart(2, '0')}`;
    }
    const rgb = /^rgb\((\d{1,3}),\s*(\d{1,3}),\s*(\d{1,3})\)$/i.exec(color);

    return rgb ? `rgba(${rgb[1]}, ${rgb[2]}, ${rgb[3]}, ${opacity})` : color;
}
