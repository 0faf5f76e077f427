/*
 * Opens the car mode screen from a toolbar or menu. It only navigates and leaves audio-only as it
 * is, and a feature flag, on by default, can hide it. Props come last, so a caller can replace any
 * default.
 */
import { getFeatureFlag } from '../../base/flags/functions';
import { IconCar } from '../../base/icons/constants';
import { useSelector } from '../../base/redux/hooks';
import { ToolbarButton } from '../../base/toolbox/components/ToolbarButton';
import type { ToolbarButtonProps } from '../../base/toolbox/types';
import { navigate } from '../../mobile/navigation/conferenceNavigation';
import { screen } from '../../mobile/navigation/routes';

export function CarModeButton(props: ToolbarButtonProps) {
    return (
        <ToolbarButton
            accessibilityLabel='toolbar.accessibilityLabel.carmode'
            icon={IconCar}
            label='carmode.labels.buttonLabel'
            onClick={() => navigate(screen.conference.carmode)}
            visible={useSelector(state => getFeatureFlag(state, 'car-mode.enabled', true))}
            {...props}
        />
    );
}
