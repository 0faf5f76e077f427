import type { Dispatch } from '../base/redux/types';
import { updateSettings } from '../base/settings/actions';

/** What the prompt does with a name: a blank one is refused. */
export const onSetDisplayName = (dispatch: Dispatch, onPostSubmit?: () => void) => (displayName?: string) => {
    if (!displayName?.trim()) {
        return false;
    }
    dispatch(updateSettings({ displayName }));
    onPostSubmit?.();

    return true;
};
