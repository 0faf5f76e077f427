import { Text } from 'react-native';

/** The service's name in plain letters. */
export const GifLogo = ({ height }: { height: number }) => (
    <Text
        allowFontScaling={false}
        style={{ color: 'white', fontSize: 0.7 * height, fontWeight: '900', letterSpacing: 1, lineHeight: height }}
    >
        GIPHY
    </Text>
);
