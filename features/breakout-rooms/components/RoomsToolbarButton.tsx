/*
 * Opens the breakout rooms screen from the toolbar, and shows itself only where the deployment
 * supports rooms and the feature flag allows them, unless the caller decides otherwise.
 */
import { IconRingGroup } from '../../base/icons/constants';
import { useSelector } from '../../base/redux/hooks';
import { ToolbarButton } from '../../base/toolbox/components/ToolbarButton';
import type { ToolbarButtonProps } from '../../base/toolbox/types';
import { navigate } from '../../mobile/navigation/conferenceNavigation';
import { screen } from '../../mobile/navigation/routes';
import { isBreakoutRoomsScreenOffered } from '../functions';

/**
 * The caller's props are spread last, so they override the defaults here, including visible.
 */
export const RoomsToolbarButton = (props: ToolbarButtonProps) => (
    <ToolbarButton
        accessibilityLabel='toolbar.accessibilityLabel.breakoutRooms'
        icon={IconRingGroup}
        label='breakoutRooms.buttonLabel'
        onClick={() => navigate(screen.conference.breakoutRooms)}
        visible={useSelector(isBreakoutRoomsScreenOffered)}
        {...props}
    />
);
