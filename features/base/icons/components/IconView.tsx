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
    /** What the picture says. Without it the picture is an ornament and isn't read out. */
    alt?: string;
    id?: string;
    onClick?: () => void;
}

export function IconView({ src: Drawing, size, color, style, alt, id, onClick, ...props }: Props) {
    const { color: styleColor, fontSize, ...containerStyle } = styleTypeToObject(style);
    const side = size ?? fontSize ?? DEFAULT_SIZE;

    return (
        <Container
            accessibilityElementsHidden={!alt}
            importantForAccessibility={alt ? 'yes' : 'no-hide-descendants'}
            {...(alt ? { accessible: true, accessibilityLabel: alt, accessibilityRole: 'image' } : undefined)}
            {...props}
            onClick={onClick}
            style={containerStyle}
        >
            <Drawing fill={color ?? styleColor ?? DEFAULT_COLOR} width={side} height={side} id={id} />
        </Container>
    );
}
