/*
 * Draws the toolbar button for subtitles, whose label names the language chosen now. Pressing it
 * switches nothing by itself: it reports the press and opens the list of languages, where the
 * choice is made. It shows only if the feature flag allows it and a transcriber is at work or can
 * be added.
 */
import { useTranslation } from 'react-i18next';

import { createToolbarEvent } from '../../analytics/events';
import { sendAnalytics } from '../../analytics/functions';
import { getFeatureFlag } from '../../base/flags/functions';
import { IconSubtitles } from '../../base/icons/constants';
import { useSelector } from '../../base/redux/hooks';
import { ToolbarButton } from '../../base/toolbox/components/ToolbarButton';
import type { ToolbarButtonProps } from '../../base/toolbox/types';
import { navigate } from '../../mobile/navigation/conferenceNavigation';
import { screen } from '../../mobile/navigation/routes';
import { canStartSubtitles, getSelectedKey } from '../functions';

/** Says in which language subtitles are, and leads to the others. */
export function ClosedCaptionButton(props: ToolbarButtonProps) {
    const { t } = useTranslation();
    // A key of the catalogue rather than a name, hence its translation below. With no language
    // chosen it is the key for "off".
    const language = useSelector(getSelectedKey);
    const isOn = useSelector(state => state['features/subtitles']._requestingSubtitles);

    return (
        <ToolbarButton
            accessibilityLabel='toolbar.accessibilityLabel.cc'
            icon={IconSubtitles}
            label='toolbar.startSubtitles'
            labelProps={{ language: t(language) }}
            onClick={() => {
                // Tells how things stood at the press, before any choice on the next screen.
                sendAnalytics(createToolbarEvent('transcribing.ccButton', { requesting_subtitles: isOn }));
                navigate(screen.conference.subtitles);
            }}
            toggled={isOn}
            visible={useSelector(
                state => getFeatureFlag(state, 'close-captions.enabled', true) && canStartSubtitles(state)
            )}
            {...props}
        />
    );
}
