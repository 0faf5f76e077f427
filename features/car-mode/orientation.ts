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
    // Whoever changes the setting has left the app for it.
    subscription = AppState.addEventListener('change', followPhone);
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
