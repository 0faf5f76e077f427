import type { StyleProp, TextStyle, ViewProps } from 'react-native';

import { styleTypeToObject } from '../../theme/functions';
import { Container } from '../../ui/components/Container';
import type { Icon } from '../types';

const DEFAULT_SIZE = 36;
const DEFAULT_COLOR = 'white';

interface Props extends Omit<ViewProps, 'style'> {
    /** An icon of the table, or any drawing that takes a colour and a size. */
    src: Icon;
    size?: number;
    color?: string;
    /** `color` and `fontSize` are the icon's, the rest is its surroundings'. */
    style?: StyleProp<TextStyle>;
    id?: string;
    onClick?: () => void;
}

export function IconView({ src: Drawing, size, color, style, id, onClick, ...props }: Props) {
    const { color: styleColor, fontSize, ...containerStyle } = styleTypeToObject(style);
    const side = size ?? fontSize ?? DEFAULT_SIZE;

    return (
        <Container
            // An ornament: what it stands beside says the same.
            accessibilityElementsHidden
            importantForAccessibility='no-hide-descendants'
            {...props}
            onClick={onClick}
            style={containerStyle}
        >
            <Drawing fill={color ?? styleColor ?? DEFAULT_COLOR} width={side} height={side} id={id} />
        </Container>
    );
}
