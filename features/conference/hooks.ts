import { CommonActions, useFocusEffect, useNavigation } from '@react-navigation/native';
import { useCallback, useEffect, useRef, useState } from 'react';
import { BackHandler } from 'react-native';

import { openSheet } from '../base/dialog/actions';
import { getFeatureFlag } from '../base/flags/functions';
import { host } from '../base/host/modules';
import { useDispatch, useSelector } from '../base/redux/hooks';
import type { Thunk } from '../base/redux/types';
import { isLocalVideoTrackDesktop } from '../base/tracks/functions';
import { EXPANDED_LABEL_TIMEOUT } from '../labels/constants';
import { getIsLobbyVisible } from '../lobby/functions';
import { appNavigate } from '../meeting-entry/actions';
import { rootNavigationRef } from '../mobile/navigation/rootNavigation';
import { screen } from '../mobile/navigation/routes';

/** Tells whether the meeting itself is in front. Only then does the back key shrink or end it. */
export function useConferenceFocus() {
    const dispatch = useDispatch();

    useFocusEffect(
        useCallback(() => {
            const backKey = BackHandler.addEventListener('hardwareBackPress', () => {
                if (rootNavigationRef.getCurrentRoute()?.name !== screen.conference.root) {
                    return false;
                }
                dispatch(shrinkOrLeave());

                return true;
            });

            dispatch({ type: 'CONFERENCE_FOCUSED' });

            return () => {
                backKey.remove();
                dispatch({ type: 'CONFERENCE_BLURRED' });
            };
        }, [dispatch])
    );
}

const shrinkOrLeave = (): Thunk<Promise<void>> => async (dispatch, getState) => {
    try {
        if (!host.PictureInPicture || !getFeatureFlag(getState(), 'pip.enabled')) {
            throw new Error('PiP not enabled');
        }
        await host.PictureInPicture.enterPictureInPicture();
    } catch {
        // The key may have been meant for the app that is shared.
        if (isLocalVideoTrackDesktop(getState())) {
            dispatch(openSheet('HangupMenu'));
        } else {
            dispatch(appNavigate());
        }
    }
};

/** The meeting was there already, so its screen comes back as it was. */
const isReturn = () => Boolean((rootNavigationRef.getCurrentRoute()?.params as { isReturn?: boolean })?.isReturn);

/** Goes to the screens that stand in for the meeting: the lobby, and car mode for whoever wants to start in it. */
export function useStandIns() {
    // The stack answers to calls from elsewhere only once its first screen is there.
    const navigation = useNavigation();
    const isLobbyVisible = useSelector(getIsLobbyVisible);
    const startsInCarMode = useSelector(
        state => state['features/base/audio-only'].enabled && Boolean(state['features/base/settings'].startCarMode)
    );
    const carMode = useRef(startsInCarMode);

    carMode.current = startsInCarMode;

    useEffect(() => {
        const open = (name: string) => navigation.dispatch(CommonActions.navigate(name, undefined, { pop: true }));

        if (isLobbyVisible) {
            open(screen.lobby.root);

            return;
        }
        if (navigation.getState()?.routes.some(({ name }) => name === screen.conference.carmode)) {
            // Below the lobby.
            open(screen.conference.carmode);

            return;
        }
        open(screen.conference.main);
        if (carMode.current && !isReturn()) {
            open(screen.conference.carmode);
        }
    }, [isLobbyVisible, navigation]);
}

/** The label whose explanation is open, and what a press on each label does. */
export function useExpandedLabel(): [string | undefined, (labelId: string) => () => void] {
    const [expanded, setExpanded] = useState<string>();

    useEffect(() => {
        if (!expanded) {
            return undefined;
        }
        const timer = setTimeout(() => setExpanded(undefined), EXPANDED_LABEL_TIMEOUT);

        return () => clearTimeout(timer);
    }, [expanded]);

    return [expanded, labelId => () => setExpanded(current => (current === labelId ? undefined : labelId))];
}
