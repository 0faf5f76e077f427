/*
 * Shows a GIF whole, without cropping, in a box 150 high and at most 250 wide.
 */
import { Image, StyleSheet } from 'react-native';

/** A moving picture in the chat. */
export const GifMessageView = ({ url }: { url: string }) => (
    <Image accessibilityLabel='GIF' resizeMode='contain' source={{ uri: url }} style={styles.picture} />
);

const styles = StyleSheet.create({
    picture: {
        height: 150,
        maxWidth: '100%',
        width: 250
    }
});
