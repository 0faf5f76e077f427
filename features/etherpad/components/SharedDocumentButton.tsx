/*
 * Offers the meeting's shared document in the toolbar, as long as there is an address for it. A
 * press reports to analytics and opens the document's screen, which reads the address from the
 * store itself.
 */
import { createToolbarEvent } from '../../analytics/events';
import { sendAnalytics } from '../../analytics/functions';
import { IconShareDoc } from '../../base/icons/constants';
import { useSelector } from '../../base/redux/hooks';
import { ToolbarButton } from '../../base/toolbox/components/ToolbarButton';
import type { ToolbarButtonProps } from '../../base/toolbox/types';
import { navigate } from '../../mobile/navigation/conferenceNavigation';
import { screen } from '../../mobile/navigation/routes';
import { getSharedDocumentUrl } from '../functions';

/**
 * The caller's props are spread last, so they win over the ones set here, `visible` and `onClick`
 * included.
 */
export function SharedDocumentButton(props: ToolbarButtonProps) {
    return (
        <ToolbarButton
            accessibilityLabel='toolbar.accessibilityLabel.document'
            icon={IconShareDoc}
            label='toolbar.documentOpen'
            onClick={() => {
                sendAnalytics(createToolbarEvent('toggle.etherpad', { enable: true }));
                navigate(screen.conference.sharedDocument);
            }}
            visible={useSelector(state => getSharedDocumentUrl(state) !== undefined)}
            {...props}
        />
    );
}
