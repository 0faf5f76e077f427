/*
 * Turns the meeting address from the route into the address of its dial-in page and shows that
 * page under a translated header. A pressed "tel:" link is handed to the operating system through
 * Linking.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { Linking } from 'react-native';

import { ScreenContainer } from '../../base/ui/components/ScreenContainer';
import { WebPage } from '../../base/web-page/components/WebPage';
import { useScreenHeader } from '../../mobile/navigation/useScreenHeader';
import { getDialInfoPageURLForURIString } from '../dialIn';

/** The deployment's page with a meeting's phone numbers. Of its links only those to a phone lead anywhere. */
export function DialInSummaryScreen() {
    // Despite its name, summaryUrl is the address of the meeting. The address of the page is
    // worked out from it below.
    const { params } = useRoute<RouteProp<{ params: { summaryUrl: string } }>>();

    useScreenHeader({ titleKey: 'dialIn.screenTitle' });

    return (
        <ScreenContainer>
            <WebPage
                address={getDialInfoPageURLForURIString(params.summaryUrl)}
                errorKey='info.dialInSummaryError'
                onLink={url => {
                    if (url.startsWith('tel:')) {
                        Linking.openURL(url);
                    }
                }}
            />
        </ScreenContainer>
    );
}
