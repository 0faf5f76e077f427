import { LinkifyIt } from 'linkify-it';
import type { ReactNode } from 'react';
import { type StyleProp, Text, type TextStyle } from 'react-native';

import { formatURLText } from '../functions';
import { LinkElement } from './LinkElement';

const linkify = new LinkifyIt({ fuzzyLink: true });

interface Props {
    children: string;
    linkStyle?: StyleProp<TextStyle>;
    style?: StyleProp<TextStyle>;
}

/** A text whose web and e-mail addresses can be opened. */
export function LinkifiedText({ children: text, linkStyle, style }: Props) {
    const pieces: ReactNode[] = [];
    let end = 0;

    for (const { index, lastIndex, text: found, url } of linkify.match(text) ?? []) {
        pieces.push(
            text.slice(end, index),
            <LinkElement key={index} style={linkStyle} url={url}>
                {formatURLText(found)}
            </LinkElement>
        );
        end = lastIndex;
    }

    return (
        <Text selectable style={style}>
            {pieces}
            {text.slice(end)}
        </Text>
    );
}
