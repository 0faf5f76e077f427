/*
 * Toolbar button that starts or stops the live stream through the single action
 * `toggleLiveStream`. Two selectors tell whether a recording or a stream is running, and from them
 * follow its label, its toggled look and whether it can be pressed.
 */
import { getFeatureFlag } from '../../base/flags/functions';
import { IconSites } from '../../base/icons/constants';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import { ToolbarButton } from '../../base/toolbox/components/ToolbarButton';
import type { ToolbarButtonProps } from '../../base/toolbox/types';
import { toggleLiveStream } from '../actions';
import { isFileRecordingRunning, isLiveStreamButtonVisible, isLiveStreamRunning } from '../functions';

export function LiveStreamToggleButton(props: ToolbarButtonProps) {
    const dispatch = useDispatch();
    const isRecorded = useSelector(isFileRecordingRunning);
    const isStreamed = useSelector(isLiveStreamRunning);

    // A file recording blocks only the start of a stream: recorded but not streamed disables the
    // button, while with both running it stays enabled so the stream can be stopped. `props` is
    // spread last, so a caller's value replaces any set here.
    return (
        <ToolbarButton
            disabled={isRecorded && !isStreamed}
            icon={IconSites}
            label='dialog.startLiveStreaming'
            onClick={() => dispatch(toggleLiveStream())}
            toggled={isStreamed}
            toggledLabel='dialog.stopLiveStreaming'
            visible={useSelector(
                state => getFeatureFlag(state, 'live-streaming.enabled', true) && isLiveStreamButtonVisible(state)
            )}
            {...props}
        />
    );
}
