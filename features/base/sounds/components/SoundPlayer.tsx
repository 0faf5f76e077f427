import { StyleSheet } from 'react-native';
import Video from 'react-native-video';

import type { SoundPlayerProps } from '../types';

/** Plays a file once, or until it goes. The call keeps the sound focus, and the sound mixes with the voices. */
export const SoundPlayer = ({ file, loop = false, onEnd }: SoundPlayerProps) => (
    <Video
        disableFocus
        onEnd={() => loop || onEnd()}
        onError={onEnd}
        playInBackground
        repeat={loop}
        source={{ uri: file as string }}
        style={styles.hidden}
    />
);

const styles = StyleSheet.create({ hidden: { height: 0, position: 'absolute', width: 0 } });
