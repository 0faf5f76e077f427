import { VirelRecordingConstants } from '../../base/lib-virel-meet';
import { HighlightButton } from '../../recording/components/HighlightButton';
import { RecordingStatusLabel } from '../../recording/components/RecordingStatusLabel';
import { LABEL_ID_RAISED_HANDS_COUNT, LABEL_ID_RECORDING, LABEL_ID_STREAMING } from '../constants';
import { RaisedHandsCountBadge } from './RaisedHandsCountBadge';
import { VisitorsCountBadge } from './VisitorsCountBadge';

const { mode } = VirelRecordingConstants;

interface Props {
    /** Gives what a press on a label does: it opens or closes its explanation. */
    createOnPress: (labelId: string) => () => void;
}

/** The labels that don't go away with the title bar. */
export const AlwaysOnLabelsRow = ({ createOnPress }: Props) => (
    <>
        <RecordingStatusLabel mode={mode.FILE} onPress={createOnPress(LABEL_ID_RECORDING)} />
        <RecordingStatusLabel mode={mode.STREAM} onPress={createOnPress(LABEL_ID_STREAMING)} />
        <HighlightButton />
        <RaisedHandsCountBadge onPress={createOnPress(LABEL_ID_RAISED_HANDS_COUNT)} />
        <VisitorsCountBadge />
    </>
);
