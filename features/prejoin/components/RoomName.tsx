/*
 * Shows the conference's name over the screen it is placed on.
 */
import { Text, View } from 'react-native';

import { getConferenceName } from '../../base/conference/functions';
import { useSelector } from '../../base/redux/hooks';
import { preJoinStyles } from '../styles';

/** The meeting's name at the top of the screen. */
export function RoomName() {
    const name = useSelector(getConferenceName);

    // Touches pass through to whatever lies below, and a long name is cut to one line instead of
    // growing over the picture.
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
