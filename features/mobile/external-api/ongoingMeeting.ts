import { Platform } from 'react-native';

import { getConferenceState } from '../../base/conference/functions';
import { host } from '../../base/host/modules';
import { observe } from '../../base/redux/functions';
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
