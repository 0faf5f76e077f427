/*
 * Turns typed text into a meeting address and goes there, or shows an error dialog if the address
 * has no room.
 */
import { openDialog } from '../base/dialog/actions';
import type { Thunk } from '../base/redux/types';
import { getDefaultURL } from '../base/settings/functions';
import { appNavigate } from '../meeting-entry/actions';
import { readMeetingAddress } from '../meeting-entry/meetingAddress';
import { readTypedMeeting } from './functions';

/** Opens what somebody typed or pasted. A server alone is no meeting, and neither are blanks. */
export function openTypedMeeting(text: string): Thunk<Promise<void>> {
    return async (dispatch, getState) => {
        const meeting = readTypedMeeting(text, getState()['features/base/known-domains']);

        // The default URL is the base for reading a bare room name. The navigation is awaited, so
        // callers can show progress until it ends.
        if (readMeetingAddress(meeting, getDefaultURL(getState()))?.room) {
            await dispatch(appNavigate(meeting));
        } else {
            dispatch(openDialog('MessageDialog', { contentKey: 'dialog.connectError' }));
        }
    };
}
