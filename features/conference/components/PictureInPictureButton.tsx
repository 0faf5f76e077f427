/*
 * Offers a toolbar button that sends the meeting into picture-in-picture, and shows it only while
 * a selector finds that possible.
 */
import { getFeatureFlag } from '../../base/flags/functions';
import { host } from '../../base/host/modules';
import { IconArrowDown } from '../../base/icons/constants';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import type { RootState } from '../../base/redux/types';
import { ToolbarButton } from '../../base/toolbox/components/ToolbarButton';
import type { ToolbarButtonProps } from '../../base/toolbox/types';
import { enterPictureInPicture } from '../../mobile/picture-in-picture/actions';
import { isSmallWindowInTheWay } from '../../mobile/picture-in-picture/functions';

/**
 * Where the host has no such module, the optional access gives undefined, which counts as not
 * supported.
 */
const isOffered = (state: RootState): boolean =>
    Boolean(getFeatureFlag(state, 'pip.enabled')) &&
    Boolean(host.PictureInPicture?.SUPPORTED) &&
    !isSmallWindowInTheWay(state);

export function PictureInPictureButton(props: ToolbarButtonProps) {
    const dispatch = useDispatch();

    // The caller's props are spread last, so they replace what is set here, even `visible`.
    return (
        <ToolbarButton
            accessibilityLabel='toolbar.accessibilityLabel.pip'
            icon={IconArrowDown}
            label='toolbar.pip'
            onClick={() => dispatch(enterPictureInPicture())}
            visible={useSelector(isOffered)}
            {...props}
        />
    );
}
