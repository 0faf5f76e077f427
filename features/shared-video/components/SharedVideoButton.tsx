/*
 * A toolbar button that ends the user's own shared video or opens the dialog for a new one;
 * `toggleSharedVideo` makes that choice. The caller's props are spread last, so they win over the
 * values set here.
 */
import { getFeatureFlag } from '../../base/flags/functions';
import { IconPlay } from '../../base/icons/constants';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import { ToolbarButton } from '../../base/toolbox/components/ToolbarButton';
import type { ToolbarButtonProps } from '../../base/toolbox/types';
import { toggleSharedVideo } from '../actions';
import { getSharedVideo, isVideoOwner } from '../functions';

/** Starts a video for all. While one runs, only its owner can stop it. */
export function SharedVideoButton(props: ToolbarButtonProps) {
    const dispatch = useDispatch();
    // Together with `isOwner` this gives three looks: no video leaves the button enabled and
    // untoggled, the user's own video shows it toggled, and somebody else's disables it.
    const isRunning = useSelector(state => getSharedVideo(state).videoUrl !== undefined);
    const isOwner = useSelector(isVideoOwner);

    return (
        <ToolbarButton
            accessibilityLabel='toolbar.accessibilityLabel.sharedvideo'
            disabled={isRunning && !isOwner}
            icon={IconPlay}
            label='toolbar.sharedvideo'
            onClick={() => dispatch(toggleSharedVideo())}
            toggled={isRunning && isOwner}
            toggledLabel='toolbar.stopSharedVideo'
            visible={useSelector(state => getFeatureFlag(state, 'video-share.enabled', true))}
            {...props}
        />
    );
}
