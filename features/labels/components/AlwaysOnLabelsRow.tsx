import { LABEL_ID_RAISED_HANDS_COUNT } from '../constants';
import { RaisedHandsCountBadge } from './RaisedHandsCountBadge';
import { VisitorsCountBadge } from './VisitorsCountBadge';

interface Props {
    /** Gives what a press on a label does: it opens or closes its explanation. */
    createOnPress: (labelId: string) => () => void;
}

/** The labels that don't go away with the title bar. */
export const AlwaysOnLabelsRow = ({ createOnPress }: Props) => (
    <>
        <RaisedHandsCountBadge onPress={createOnPress(LABEL_ID_RAISED_HANDS_COUNT)} />
        <VisitorsCountBadge />
    </>
);
