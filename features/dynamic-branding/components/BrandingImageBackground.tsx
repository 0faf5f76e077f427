/*
 * Fills a screen with the branding's background image, or draws nothing while the address is empty
 * or undefined.
 */
import { Image, StyleSheet } from 'react-native';
import { SvgUri } from 'react-native-svg';

import { useSelector } from '../../base/redux/hooks';

/** The deployment's own picture behind a screen. */
export function BrandingImageBackground() {
    const uri = useSelector(state => state['features/dynamic-branding'].backgroundImageUrl);

    if (!uri) {
        return null;
    }

    // Only what follows the last slash decides: /a.svg/day.png is a plain image, /day.svg?v=2 a
    // drawing.
    return uri.slice(uri.lastIndexOf('/')).includes('.svg') ? (
        <SvgUri
            height='100%'
            preserveAspectRatio='xMinYMin'
            style={StyleSheet.absoluteFill}
            uri={uri}
            viewBox='0 0 400 650'
            width='100%'
        />
    ) : (
        <Image source={{ uri }} style={StyleSheet.absoluteFill} />
    );
}
