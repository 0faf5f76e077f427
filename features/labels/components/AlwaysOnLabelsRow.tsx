import { TouchableOpacity } from 'react-native';

import { LABEL_ID_RAISED_HANDS_COUNT, LabelHitSlop } from '../constants';
import { RaisedHandsCountBadge } from './RaisedHandsCountBadge';
import { VisitorsCountBadge } from './VisitorsCountBadge';

interface Props {
    /** Gives what a press on a label does: it opens or closes its explanation. */
    createOnPress: (labelId: string) => () => void;
}

/** The labels that don't go away with the title bar. */
export const AlwaysOnLabelsRow = ({ createOnPress }: Props) => (
    <>
        <TouchableOpacity hitSlop={LabelHitSlop} onPress={createOnPress(LABEL_ID_RAISED_HANDS_COUNT)}>
            <RaisedHandsCountBadge />
        </TouchableOpacity>
        <VisitorsCountBadge />
    </>
);
