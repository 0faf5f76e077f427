import { getFeatureFlag } from '../../base/flags/functions';
import { IconRecord, IconStop } from '../../base/icons/constants';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import { ToolbarButton } from '../../base/toolbox/components/ToolbarButton';
import type { ToolbarButtonProps } from '../../base/toolbox/types';
import { toggleFileRecording } from '../actions';
import { canStopRecording, isLiveStreamRunning, isRecordButtonVisible } from '../functions';

export function RecordMenuButton(props: ToolbarButtonProps) {
    const dispatch = useDispatch();

    return (
        <ToolbarButton
            disabled={useSelector(isLiveStreamRunning)}
            icon={IconRecord}
            label='dialog.startRecording'
            onClick={() => dispatch(toggleFileRecording())}
            toggled={useSelector(canStopRecording)}
            toggledIcon={IconStop}
            toggledLabel='dialog.stopRecording'
            visible={useSelector(
                state => getFeatureFlag(state, 'recording.enabled', true) && isRecordButtonVisible(state)
            )}
            {...props}
        />
    );
}
