/*
 * A toolbar button that reports the tap to analytics and opens the screen for linking the meeting
 * to a record. It is visible where an address for the service is configured and the user isn't in
 * a breakout room.
 */
import { createToolbarEvent } from '../../analytics/events';
import { sendAnalytics } from '../../analytics/functions';
import { IconCloudUpload } from '../../base/icons/constants';
import { useSelector } from '../../base/redux/hooks';
import { ToolbarButton } from '../../base/toolbox/components/ToolbarButton';
import type { ToolbarButtonProps } from '../../base/toolbox/types';
import { navigate } from '../../mobile/navigation/conferenceNavigation';
import { screen } from '../../mobile/navigation/routes';
import { isSalesforceEnabled } from '../functions';

/**
 * The props are spread last, so a caller can replace what is set here, even visible.
 */
export const SalesforceLinkButton = (props: ToolbarButtonProps) => (
    <ToolbarButton
        accessibilityLabel='toolbar.accessibilityLabel.linkToSalesforce'
        icon={IconCloudUpload}
        label='toolbar.linkToSalesforce'
        onClick={() => {
            sendAnalytics(createToolbarEvent('link.to.salesforce'));
            navigate(screen.conference.salesforce);
        }}
        visible={useSelector(isSalesforceEnabled)}
        {...props}
    />
);
