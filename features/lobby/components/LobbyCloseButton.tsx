import { useDispatch } from '../../base/redux/hooks';
import { CloseButton } from '../../mobile/navigation/components/closeButtons';
import { presentationScreenOptions } from '../../mobile/navigation/screenOptions';
import { cancelKnocking } from '../actions';

/** Gives up waiting to be let in, and the meeting with it. */
function LobbyCloseButton() {
    const dispatch = useDispatch();

    return <CloseButton onPress={() => dispatch(cancelKnocking())} />;
}

export const lobbyScreenOptions = { ...presentationScreenOptions, headerLeft: () => <LobbyCloseButton /> };
