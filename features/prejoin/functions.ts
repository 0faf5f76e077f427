import { getFeatureFlag } from '../base/flags/functions';
import type { RootState } from '../base/redux/types';

export const isDisplayNameRequired = (state: RootState): boolean =>
    Boolean(state['features/lobby'].isDisplayNameRequiredError || state['features/base/config'].requireDisplayName);

/** Host and deployment must both want the name hidden; in car mode one of them is enough. */
export const isRoomNameEnabled = (state: RootState): boolean =>
    getFeatureFlag(state, 'meeting-name.enabled', true) || !state['features/base/config'].hideConferenceSubject;

export const isPrejoinEnabledInConfig = (state: RootState): boolean =>
    state['features/base/config'].prejoinConfig?.enabled ?? true;

export const isUnsafeRoomWarningEnabled = (state: RootState): boolean =>
    getFeatureFlag(
        state,
        'unsaferoomwarning.enabled',
        state['features/base/config'].enableInsecureRoomNameWarning ?? false
    );

/** Whether a user whom the meeting doesn't let in yet asks to be let in without a further question. */
export function shouldAutoKnock(state: RootState): boolean {
    const { iAmRecorder, iAmSipGateway, lobby } = state['features/base/config'];
    const { userSelectedSkipPrejoin } = state['features/base/settings'];

    return (
        !state['features/lobby'].knocking &&
        Boolean(
            (isPrejoinEnabledInConfig(state) && !userSelectedSkipPrejoin) ||
                // A small window has no room for the question.
                state['features/base/responsive-ui'].reducedUI ||
                lobby?.autoKnock ||
                (iAmRecorder && iAmSipGateway)
        )
    );
}
