/*
 * Shows the whiteboard's page inside the meeting and passes on what it reports. The store supplies
 * the page's address and the room; a message from the page that names a room goes back to the
 * store and to the other participants. The header's back button and the back key both lead to the
 * meeting.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';

import { getLocalParticipant } from '../../base/participants/functions';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import { AppTheme } from '../../base/theme/constants';
import { ScreenContainer } from '../../base/ui/components/ScreenContainer';
import { useBackKey } from '../../base/ui/hooks';
import { WebPage } from '../../base/web-page/components/WebPage';
import { useScreenHeader } from '../../mobile/navigation/useScreenHeader';
import { leaveWhiteboard, shareWhiteboard } from '../actions';
import { getCollabDetails, getWhiteboardPage, readCollabDetails } from '../functions';
import { logger } from '../logger';

/** The board on which the meeting draws. */
export function WhiteboardScreen() {
    const dispatch = useDispatch();
    const name = useSelector(state => getLocalParticipant(state)?.name);
    const page = useSelector(state => getWhiteboardPage(state, name));
    const roomId = useSelector(state => getCollabDetails(state)?.roomId);
    // The address is kept with the room it was made for, since the selected one changes with the
    // store, for instance when the user's name does, and a new address would load the page again.
    const [shown, setShown] = useState({ page, roomId });

    useScreenHeader({ onBack: leaveWhiteboard });
    useBackKey(leaveWhiteboard);

    // The room that the page itself opened stands in its address from then on, but needs no new page.
    if (roomId && roomId !== shown.roomId) {
        // Setting state while rendering makes React render again at once; the ids then match, so
        // it happens once per room. After a reset there is no id, and the last page stays.
        setShown({ page, roomId });
    }

    return (
        <ScreenContainer safeAreaInsets={['bottom', 'left', 'right']} style={styles.screen}>
            <WebPage
                address={shown.page}
                errorKey='info.whiteboardError'
                onLink={url => logger.info(`The whiteboard may not lead to ${url}`)}
                onMessage={message => {
                    const collabDetails = readCollabDetails(message);

                    if (collabDetails) {
                        // Noting the new id here keeps the check above from replacing the page
                        // when the same id arrives from the store.
                        setShown({ page: shown.page, roomId: collabDetails.roomId });
                        dispatch(shareWhiteboard(collabDetails));
                    }
                }}
            />
        </ScreenContainer>
    );
}

const styles = StyleSheet.create({
    screen: {
        backgroundColor: AppTheme.palette.ui03
    }
});
