/*
 * Draws a spinner, white and large by default. 'medium' comes out as 'large', because only 'small'
 * is told apart.
 */
import { ActivityIndicator, type ActivityIndicatorProps } from 'react-native';

import { ColorPalette } from '../../theme/constants';

interface Props extends Omit<ActivityIndicatorProps, 'size'> {
    size?: 'small' | 'medium' | 'large';
}

export function LoadingIndicator({ color = ColorPalette.white, size = 'large', ...props }: Props) {
    return <ActivityIndicator animating color={color} size={size === 'small' ? 'small' : 'large'} {...props} />;
}
