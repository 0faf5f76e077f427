import { type StyleProp, Text, type TextStyle } from 'react-native';

import { formatURLText, splitAtLinks } from '../functions';
import { LinkElement } from './LinkElement';

interface Props {
    children: string;
    linkStyle?: StyleProp<TextStyle>;
    style?: StyleProp<TextStyle>;
}

/** A text whose web and e-mail addresses can be opened. */
export const LinkifiedText = ({ children, linkStyle, style }: Props) => (
    <Text selectable style={style}>
        {splitAtLinks(children).map((piece, index) =>
            typeof piece === 'string' ? (
                piece
            ) : (
                // biome-ignore lint/suspicious/noArrayIndexKey: the pieces of one text keep their places
                <LinkElement key={index} style={linkStyle} url={piece.url}>
                    {formatURLText(piece.text)}
                </LinkElement>
            )
        )}
    </Text>
);
