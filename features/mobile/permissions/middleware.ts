/*
 * Watches for tracks that could not be created for want of a permission and shows an alert whose
 * second button opens the system's settings. The action passes down the chain first, so the alert
 * comes after the reducers have dealt with it.
 */
import { Alert } from 'react-native';

import { getRoomName, isRoomValid } from '../../base/conference/functions';
import { i18nInstance } from '../../base/i18n/i18next';
import { MEDIA_TYPE } from '../../base/media/constants';
import type { MediaType } from '../../base/media/types';
import type { Middleware } from '../../base/redux/types';
import { openSettings } from './functions';

/** Without its permission a microphone or camera stays closed, and only the system's settings can change that. */
export const middleware: Middleware =
    ({ getState }) =>
    next =>
    action => {
        const result = next(action);

        // Without a valid room name in the state, a refused permission raises no alert.
        if (action.type === 'TRACK_CREATE_ERROR' && action.permissionDenied && isRoomValid(getRoomName(getState()))) {
            tellMissingPermission(action.trackType);
        }

        return result;
    };

/**
 * Any type other than video gets the microphone's text.
 */
function tellMissingPermission(trackType: MediaType) {
    const { t } = i18nInstance;

    // On Android, cancelable: false keeps a tap outside or the back button from closing the alert,
    // so one of its two buttons has to be pressed.
    Alert.alert(
        t('dialog.permissionErrorTitle'),
        t(
            trackType === MEDIA_TYPE.VIDEO
                ? 'dialog.permissionCameraRequiredError'
                : 'dialog.permissionMicRequiredError'
        ),
        [{ text: t('dialog.Cancel') }, { text: t('settings.title'), onPress: openSettings }],
        { cancelable: false }
    );
}
