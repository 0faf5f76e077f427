import { hideDialog } from '../base/dialog/actions';
import { observe } from '../base/redux/functions';
import { openPageReloadDialog } from './actions';
import { getFailure, needsReload } from './functions';

/** Time in which a failure may still be taken care of, or pass. */
const RELOAD_DIALOG_DELAY = 500;

export const observers = [
    observe(getFailure, (failure, { dispatch, getState }) => {
        if (!failure) {
            // Another attempt is under way, and the countdown would end it.
            dispatch(hideDialog('PageReloadDialog'));
        } else if (needsReload(failure)) {
            setTimeout(() => {
                if (getFailure(getState()) === failure && needsReload(failure)) {
                    dispatch(openPageReloadDialog());
                }
            }, RELOAD_DIALOG_DELAY);
        }
    })
];
