import Svg, { Path, SvgXml } from 'react-native-svg';

import { useSelector } from '../../redux/hooks';
import { drawings } from '../drawings';
import type { Drawing, Icon, IconProps } from '../types';

/** The icon of that name: the deployment's own drawing where its branding has one, else the client's. */
export function makeBrandedIcon(name: keyof typeof drawings): Icon {
    const { line, solid, width: strokeWidth = 2 }: Drawing = drawings[name];

    // biome-ignore lint/correctness/noComponentHookFactories: made once for each icon, when the code loads
    function BrandedIcon({ fill, ...props }: IconProps) {
        const branded = useSelector(state => state['features/dynamic-branding']?.brandedIcons?.[name]);
        const own = (
            <Svg viewBox='0 0 24 24' {...props}>
                <Path
                    d={line}
                    fill={solid ? fill : 'none'}
                    stroke={fill}
                    strokeWidth={strokeWidth}
                    strokeLinecap='round'
                    strokeLinejoin='round'
                />
            </Svg>
        );

        // A drawing that can't be read must not leave a button without its sign.
        return branded ? <SvgXml fallback={own} fill={fill} xml={branded} {...props} /> : own;
    }
    BrandedIcon.displayName = name;

    return BrandedIcon;
}
