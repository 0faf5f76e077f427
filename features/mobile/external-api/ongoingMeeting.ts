import { Platform } from 'react-native';

import { getConferenceState } from '../../base/conference/functions';
import { observe } from '../../base/redux/functions';
import { host } from '../host/modules';
import { isExternalAPIAvailable } from './functions';

/** Android ends apps in the background unless they show a notice: a host with `ExternalAPI` does so by itself. */
export const ongoingMeetingObserver = observe(
    state => getConferenceState(state).conference,
    (conference, _, previous) => {
        if (isExternalAPIAvailable() || Platform.OS !== 'android') {
            return;
        }
        if (previous) {
            host.VLOngoingConference?.abort();
        }
        if (conference) {
            host.VLOngoingConference?.launch();
        }
    }
);
