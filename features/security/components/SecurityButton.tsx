/*
 * A toolbar button that opens the security screen and shows, by its toggled icon, whether the
 * meeting is locked or has its lobby on. The tap itself changes neither of the two.
 */
import { createToolbarEvent } from '../../analytics/events';
import { sendAnalytics } from '../../analytics/functions';
import { IconSecurityOff, IconSecurityOn } from '../../base/icons/constants';
import { useSelector } from '../../base/redux/hooks';
import { ToolbarButton } from '../../base/toolbox/components/ToolbarButton';
import type { ToolbarButtonProps } from '../../base/toolbox/types';
import { navigate } from '../../mobile/navigation/conferenceNavigation';
import { screen } from '../../mobile/navigation/routes';
import { isMeetingSecured, isSecurityButtonVisible } from '../functions';

/**
 * The props are spread last, so a caller can replace what is set here.
 */
export function SecurityButton(props: ToolbarButtonProps) {
    const secured = useSelector(isMeetingSecured);

    return (
        <ToolbarButton
            accessibilityLabel='toolbar.accessibilityLabel.security'
            icon={IconSecurityOff}
            label='toolbar.security'
            onClick={() => {
                // The event carries the opposite of the present state: false is sent for a meeting
                // that is secured.
                sendAnalytics(createToolbarEvent('toggle.security', { enable: !secured }));
                navigate(screen.conference.security);
            }}
            toggled={secured}
            toggledIcon={IconSecurityOn}
            visible={useSelector(isSecurityButtonVisible)}
            {...props}
        />
    );
}
