import { Text, View } from 'react-native';
import { useSelector } from 'react-redux';

import { getConferenceName } from '../../base/conference/functions';
import type { RootState } from '../../base/redux/types';
import { preJoinStyles } from '../styles';

/** The meeting's name at the top of the screen. */
export function RoomName() {
    const name = useSelector((state: RootState) => getConferenceName(state));

    return (
        <View pointerEvents='none' style={preJoinStyles.roomNameArea}>
            <View style={preJoinStyles.roomNameBackdrop}>
                <Text numberOfLines={1} style={preJoinStyles.roomName}>
                    {name}
                </Text>
            </View>
        </View>
    );
}
