import { useEffect } from 'react';

import { useSelector } from '../../base/redux/hooks';
import { ScreenContainer } from '../../base/ui/components/ScreenContainer';
import { WebPage } from '../../base/web-page/components/WebPage';
import { goBack } from '../../mobile/navigation/conferenceNavigation';
import { getSharedDocumentUrl } from '../functions';

/** The document that the meeting writes. */
export function SharedDocumentScreen() {
    const address = useSelector(getSharedDocumentUrl);

    // It belongs to its meeting, and a breakout room has another one or none.
    useEffect(() => {
        if (!address) {
            goBack();
        }
    }, [address]);

    return (
        <ScreenContainer safeAreaInsets={['bottom', 'left', 'right']}>
            <WebPage address={address} />
        </ScreenContainer>
    );
}
