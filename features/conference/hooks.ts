import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useRef, useState } from 'react';
import { BackHandler } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import { appNavigate } from '../app/actions';
import { CONFERENCE_BLURRED, CONFERENCE_FOCUSED } from '../base/conference/actionTypes';
import { PIP_ENABLED } from '../base/flags/constants';
import { getFeatureFlag } from '../base/flags/functions';
import type { Dispatch, RootState, Thunk } from '../base/redux/types';
import { EXPANDED_LABEL_TIMEOUT } from '../labels/constants';
import { getIsLobbyVisible } from '../lobby/functions';
import { host } from '../mobile/host/modules';
import { navigate } from '../mobile/navigation/conferenceNavigation';
import { rootNavigationRef } from '../mobile/navigation/rootNavigation';
import { screen } from '../mobile/navigation/routes';
import { setPictureInPictureEnabled } from '../mobile/picture-in-picture/functions';

/** Only while the meeting itself is in front may it shrink into a small window, and does the back key end it. */
export function useConferenceFocus() {
    const dispatch = useDispatch<Dispatch>();

    useFocusEffect(
        useCallback(() => {
            const backKey = BackHandler.addEventListener('hardwareBackPress', () => {
                if (rootNavigationRef.getCurrentRoute()?.name !== screen.conference.root) {
                    return false;
                }
                dispatch(shrinkOrLeave());

                return true;
            });

            dispatch({ type: CONFERENCE_FOCUSED });
            setPictureInPictureEnabled(true);

            return () => {
                backKey.remove();
                dispatch({ type: CONFERENCE_BLURRED });
                setPictureInPictureEnabled(false);
            };
        }, [dispatch])
    );
}

const shrinkOrLeave = (): Thunk<Promise<void>> => async (dispatch, getState) => {
    try {
        if (!host.PictureInPicture || !getFeatureFlag(getState, PIP_ENABLED)) {
            throw new Error('PiP not enabled');
        }
        await host.PictureInPicture.enterPictureInPicture();
    } catch {
        dispatch(appNavigate());
    }
};

/** Goes to the screens that stand in for the meeting: the lobby, and car mode for whoever wants to start in it. */
export function useStandIns() {
    const isLobbyVisible = useSelector(getIsLobbyVisible);
    const startsInCarMode = useSelector(
        (state: RootState) =>
            state['features/base/audio-only'].enabled && Boolean(state['features/base/settings'].startCarMode)
    );
    const latest = useRef({ startsInCarMode, wasLobbyVisible: false });

    latest.current.startsInCarMode = startsInCarMode;
    useEffect(() => {
        if (latest.current.startsInCarMode) {
            navigate(screen.conference.carmode);
        }
    }, []);
    useEffect(() => {
        const { startsInCarMode: carMode, wasLobbyVisible } = latest.current;

        if (isLobbyVisible) {
            navigate(screen.lobby.root);
        } else if (wasLobbyVisible) {
            navigate(screen.conference.main);
            if (carMode) {
                navigate(screen.conference.carmode);
            }
        }
        latest.current.wasLobbyVisible = isLobbyVisible;
    }, [isLobbyVisible]);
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
