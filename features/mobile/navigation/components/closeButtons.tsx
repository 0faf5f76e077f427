/*
 * Makes close buttons for screen headers in two kinds that share one look. screenHeaderCloseButton
 * leaves the press to the caller's handler, while the lobby's button needs none and dispatches
 * cancelKnocking itself.
 */
import { useTranslation } from 'react-i18next';

import { IconCloseLarge } from '../../../base/icons/constants';
import { useDispatch } from '../../../base/redux/hooks';
import { cancelKnocking } from '../../../lobby/actions';
import { HeaderNavigationButton } from './HeaderNavigationButton';

function CloseButton({ onPress }: { onPress: () => void }) {
    const { t } = useTranslation();

    return (
        <HeaderNavigationButton
            label={t('dialog.close')}
            onPress={onPress}
            src={IconCloseLarge}
            testID='screen.close'
        />
    );
}

export const screenHeaderCloseButton = (onPress: () => void) => <CloseButton onPress={onPress} />;

/** Gives up waiting to be let in, and the meeting with it. */
function LobbyScreenHeaderCloseButton() {
    const dispatch = useDispatch();

    return <CloseButton onPress={() => dispatch(cancelKnocking())} />;
}

/**
 * Returns an element instead of calling useDispatch here, because a hook may run only while a
 * component renders.
 */
export const lobbyScreenHeaderCloseButton = () => <LobbyScreenHeaderCloseButton />;
