import { Image, StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';

import type { RootState } from '../../base/redux/types';

/** The deployment's own picture behind a screen. */
export function BrandingImageBackground() {
    const uri = useSelector((state: RootState) => state['features/dynamic-branding'].backgroundImageUrl);

    return uri ? <Image source={{ uri }} style={StyleSheet.absoluteFill} /> : null;
}
