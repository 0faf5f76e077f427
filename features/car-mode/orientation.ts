import { AppState, type NativeEventSubscription } from 'react-native';
import Orientation from 'react-native-orientation-locker';

let subscription: NativeEventSubscription | undefined;

export function lockToPortrait() {
    subscription?.remove();
    subscription = undefined;
    Orientation.lockToPortrait();
}

/** An unlocked window turns even where the user has forbidden it for the whole phone, so that is asked first. */
export function unlockOrientation() {
    // The setting can be changed without leaving the app, in a panel that is pulled over it.
    subscription = AppState.addEventListener('focus', followPhone);
    followPhone();
}

const followPhone = () =>
    Orientation.getAutoRotateState(turns => {
        if (subscription && turns) {
            Orientation.unlockAllOrientations();
        } else if (subscription) {
            Orientation.lockToPortrait();
        }
    });
