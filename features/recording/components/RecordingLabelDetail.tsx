/*
 * Puts into words what the label of one recording mode means. The status of that mode's session
 * selects the text, and a note about transcription is added when one is running alongside it.
 */
import type { RecordingMode } from 'lib-virel-meet';
import { useTranslation } from 'react-i18next';

import { VirelRecordingConstants } from '../../base/lib-virel-meet';
import { useSelector } from '../../base/redux/hooks';
import { ExpandedLabelBase } from '../../base/ui/components/ExpandedLabelBase';
import { isRecorderTranscriptionsRunning } from '../../transcribing/functions';
import { getSessionStatusToShow } from '../functions';
import { getExpandedLabelKey } from '../notices';

/** Says what the label of a mode stands for. */
export function RecordingLabelDetail({ mode }: { mode: RecordingMode }) {
    const { t } = useTranslation();
    const status = useSelector(state => getSessionStatusToShow(state, mode));
    const isTranscribed = useSelector(isRecorderTranscriptionsRunning);
    const text = t(getExpandedLabelKey(mode, status));

    // The note needs both conditions: texts 'A' and 'B' give 'A · B' when the status is ON and a
    // transcription runs, but just 'A' while the status is still pending.
    return (
        <ExpandedLabelBase>
            {status === VirelRecordingConstants.status.ON && isTranscribed
                ? `${text} · ${t('transcribing.labelToolTip')}`
                : text}
        </ExpandedLabelBase>
    );
}
