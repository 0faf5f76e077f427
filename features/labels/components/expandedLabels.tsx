/*
 * Maps the id of a label to the component that explains it, and marks the explanations whose label
 * sits in the permanent row. The recording and streaming entries share one detail view and differ
 * only in the mode they pass to it. An id without an entry gives undefined, and the type makes
 * callers check for that.
 */
import type { ComponentType } from 'react';
import { useTranslation } from 'react-i18next';

import { VirelRecordingConstants } from '../../base/lib-virel-meet';
import { useSelector } from '../../base/redux/hooks';
import { AppTheme } from '../../base/theme/constants';
import { ExpandedLabelBase } from '../../base/ui/components/ExpandedLabelBase';
import { InsecureRoomWarning } from '../../prejoin/components/InsecureRoomWarning';
import { RecordingLabelDetail } from '../../recording/components/RecordingLabelDetail';
import {
    AUD_LABEL_COLOR,
    LABEL_ID_INSECURE_ROOM_NAME,
    LABEL_ID_QUALITY,
    LABEL_ID_RAISED_HANDS_COUNT,
    LABEL_ID_RECORDING,
    LABEL_ID_STREAMING
} from '../constants';

/** Nothing to explain any more once the mode has ended. */
function QualityExpandedLabel() {
    const { t } = useTranslation();
    const audioOnly = useSelector(state => state['features/base/audio-only'].enabled);

    // With the mode off this gives false, which React renders as nothing, so an explanation that
    // is still open empties itself.
    return (
        audioOnly && <ExpandedLabelBase color={AUD_LABEL_COLOR}>{t('videoStatus.audioOnlyExpanded')}</ExpandedLabelBase>
    );
}

const InsecureRoomExpandedLabel = () => (
    <ExpandedLabelBase color={AppTheme.palette.actionDanger}>
        <InsecureRoomWarning context='meeting' />
    </ExpandedLabelBase>
);

function RaisedHandsExpandedLabel() {
    const { t } = useTranslation();

    return <ExpandedLabelBase>{t('raisedHandsLabel')}</ExpandedLabelBase>;
}

const { mode } = VirelRecordingConstants;

interface ExpandedLabel {
    /**
     * Rendered without props, so an entry that needs a mode wraps its view in an arrow function.
     * The wrappers are made once, when the module loads: made anew at each render, they would be
     * new component types, and React would remount them.
     */
    component: ComponentType;
    /** Its label stands in the row that is always there, below the title bar. */
    alwaysOn?: boolean;
}

/** The explanations that labels open, by the label's id. */
export const EXPANDED_LABELS: Record<string, ExpandedLabel | undefined> = {
    [LABEL_ID_INSECURE_ROOM_NAME]: { component: InsecureRoomExpandedLabel },
    [LABEL_ID_QUALITY]: { component: QualityExpandedLabel },
    [LABEL_ID_RAISED_HANDS_COUNT]: { component: RaisedHandsExpandedLabel, alwaysOn: true },
    [LABEL_ID_RECORDING]: { component: () => <RecordingLabelDetail mode={mode.FILE} />, alwaysOn: true },
    [LABEL_ID_STREAMING]: { component: () => <RecordingLabelDetail mode={mode.STREAM} />, alwaysOn: true }
};
