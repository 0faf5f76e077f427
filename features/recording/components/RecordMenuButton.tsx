/*
 * Toolbar button that starts or stops a file recording through the single action
 * `toggleFileRecording`. Whether a recording can be stopped decides its label, icon and toggled
 * look, and together with a running stream whether it can be pressed.
 */
import { getFeatureFlag } from '../../base/flags/functions';
import { IconRecord, IconStop } from '../../base/icons/constants';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import { ToolbarButton } from '../../base/toolbox/components/ToolbarButton';
import type { ToolbarButtonProps } from '../../base/toolbox/types';
import { toggleFileRecording } from '../actions';
import { canStopRecording, isLiveStreamRunning, isRecordButtonVisible } from '../functions';

export function RecordMenuButton(props: ToolbarButtonProps) {
    const dispatch = useDispatch();
    const canStop = useSelector(canStopRecording);
    const isStreamed = useSelector(isLiveStreamRunning);

    // With a stream running and nothing to stop, a press could only mean a start, so the button is
    // disabled. `props` comes last and overrides any value set here, `disabled` and `visible`
    // included.
    return (
        <ToolbarButton
            // Two people may start one each: then both can be stopped.
            disabled={isStreamed && !canStop}
            icon={IconRecord}
            label='dialog.startRecording'
            onClick={() => dispatch(toggleFileRecording())}
            toggled={canStop}
            toggledIcon={IconStop}
            toggledLabel='dialog.stopRecording'
            visible={useSelector(
                state => getFeatureFlag(state, 'recording.enabled', true) && isRecordButtonVisible(state)
            )}
            {...props}
        />
    );
}
