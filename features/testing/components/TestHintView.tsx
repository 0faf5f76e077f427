import { Text } from 'react-native';

import { useSelector } from '../../base/redux/hooks';
import { isTestModeEnabled } from '../functions';

interface Props {
    id: string;
    onPress?: () => void;
    value: string;
}

/** Tells a test something that the screen doesn't say, and gives it something to press. */
export function TestHintView({ id, onPress, value }: Props) {
    return useSelector(isTestModeEnabled) ? (
        <Text accessibilityLabel={id} onPress={onPress}>
            {value}
        </Text>
    ) : null;
}
