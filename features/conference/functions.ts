import { toState } from '../base/redux/functions';
import type { Stateful } from '../base/redux/types';
import { CONFERENCE_INFO } from './constants';

/** Which labels the deployment wants to stay, and which to come and go with the title bar. */
export function getConferenceInfo(stateful: Stateful): typeof CONFERENCE_INFO {
    const { conferenceInfo } = toState(stateful)['features/base/config'];

    return conferenceInfo
        ? {
              alwaysVisible: conferenceInfo.alwaysVisible ?? CONFERENCE_INFO.alwaysVisible,
              autoHide: conferenceInfo.autoHide ?? CONFERENCE_INFO.autoHide
          }
        : CONFERENCE_INFO;
}
