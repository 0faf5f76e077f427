/*
 * Puts the settings into the meeting's toolbar. It navigates with the conference navigator, since
 * the settings' own container isn't mounted until they open.
 */
import { getFeatureFlag } from '../../base/flags/functions';
import { IconGear } from '../../base/icons/constants';
import { useSelector } from '../../base/redux/hooks';
import { ToolbarButton } from '../../base/toolbox/components/ToolbarButton';
import type { ToolbarButtonProps } from '../../base/toolbox/types';
import { navigate } from '../../mobile/navigation/conferenceNavigation';
import { screen } from '../../mobile/navigation/routes';

/**
 * `props` are spread last, so a caller can override anything set here, `visible` included. Without
 * the flag the button shows.
 */
export function SettingsToolbarButton(props: ToolbarButtonProps) {
    return (
        <ToolbarButton
            accessibilityLabel='toolbar.accessibilityLabel.Settings'
            icon={IconGear}
            label='settings.buttonLabel'
            onClick={() => navigate(screen.settings.main)}
            visible={useSelector(state => getFeatureFlag(state, 'settings.enabled', true))}
            {...props}
        />
    );
}
