/*
 * Switches the low-bandwidth mode from the toolbar or the overflow sheet. The store's audio-only
 * flag decides the label and icon, and a setting can make switching it on open car mode too.
 */
import { setAudioOnly, toggleAudioOnly } from '../../base/audio-only/actions';
import { getFeatureFlag } from '../../base/flags/functions';
import { IconAudioOnly, IconAudioOnlyOff } from '../../base/icons/constants';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import { ToolbarButton } from '../../base/toolbox/components/ToolbarButton';
import type { ToolbarButtonProps } from '../../base/toolbox/types';
import { navigate } from '../../mobile/navigation/conferenceNavigation';
import { screen } from '../../mobile/navigation/routes';

export function AudioOnlyButton(props: ToolbarButtonProps) {
    const dispatch = useDispatch();
    const audioOnly = useSelector(state => state['features/base/audio-only'].enabled);
    const startCarMode = useSelector(state => state['features/base/settings'].startCarMode);

    const toggle = () => {
        // With startCarMode set, turning the mode on also opens the car mode screen. Turning it
        // off takes the other branch, so the user is never sent to car mode when leaving
        // audio-only.
        if (!audioOnly && startCarMode) {
            dispatch(setAudioOnly(true));
            navigate(screen.conference.carmode);
        } else {
            dispatch(toggleAudioOnly());
        }
    };

    return (
        <ToolbarButton
            accessibilityLabel='toolbar.accessibilityLabel.audioOnly'
            icon={IconAudioOnly}
            label='toolbar.audioOnlyOn'
            onClick={toggle}
            toggled={audioOnly}
            toggledIcon={IconAudioOnlyOff}
            toggledLabel='toolbar.audioOnlyOff'
            visible={useSelector(state => getFeatureFlag(state, 'audio-only.enabled', true))}
            {...props}
        />
    );
}
