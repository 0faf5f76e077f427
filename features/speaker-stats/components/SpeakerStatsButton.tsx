/*
 * Draws the toolbar button that opens the speaker statistics. It is visible only if the feature
 * flag, which counts as on when unset, and the meeting's config both allow it. A press is first
 * reported to analytics and then leads to the screen.
 */
import { createToolbarEvent } from '../../analytics/events';
import { sendAnalytics } from '../../analytics/functions';
import { getFeatureFlag } from '../../base/flags/functions';
import { IconConnection } from '../../base/icons/constants';
import { useSelector } from '../../base/redux/hooks';
import { ToolbarButton } from '../../base/toolbox/components/ToolbarButton';
import type { ToolbarButtonProps } from '../../base/toolbox/types';
import { navigate } from '../../mobile/navigation/conferenceNavigation';
import { screen } from '../../mobile/navigation/routes';
import { isSpeakerStatsDisabled } from '../functions';

/**
 * The caller's props are spread last, so a value given there, such as its own visible, replaces
 * the one set here.
 */
export function SpeakerStatsButton(props: ToolbarButtonProps) {
    return (
        <ToolbarButton
            accessibilityLabel='toolbar.accessibilityLabel.speakerStats'
            icon={IconConnection}
            label='toolbar.speakerStats'
            onClick={() => {
                sendAnalytics(createToolbarEvent('speaker.stats'));
                navigate(screen.conference.speakerStats);
            }}
            visible={useSelector(
                state => getFeatureFlag(state, 'speakerstats.enabled', true) && !isSpeakerStatsDisabled(state)
            )}
            {...props}
        />
    );
}
