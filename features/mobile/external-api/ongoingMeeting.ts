import { Platform } from 'react-native';

import { observeJoinedConference } from '../../base/conference/functions';
import { host } from '../../base/host/modules';
import { isExternalAPIAvailable } from './functions';

/** Android ends apps in the background unless they show a notice: a host with `ExternalAPI` does so by itself. */
export const ongoingMeetingObserver = observeJoinedConference((conference, _, previous) => {
    if (isExternalAPIAvailable() || Platform.OS !== 'android') {
        return;
    }
    if (previous) {
        host.VLOngoingConference?.abort();
    }
    if (conference) {
        host.VLOngoingConference?.launch();
    }
});
