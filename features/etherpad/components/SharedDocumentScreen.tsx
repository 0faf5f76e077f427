import { useSelector } from '../../base/redux/hooks';
import { ScreenContainer } from '../../base/ui/components/ScreenContainer';
import { WebPage } from '../../base/web-page/components/WebPage';
import { getSharedDocumentUrl } from '../functions';

/** The document that the meeting writes. */
export const SharedDocumentScreen = () => (
    <ScreenContainer safeAreaInsets={['bottom', 'left', 'right']}>
        <WebPage address={useSelector(getSharedDocumentUrl)} />
    </ScreenContainer>
);
