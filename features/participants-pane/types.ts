import type { PARTICIPANTS_PANE_OPEN } from './actionTypes';

declare module '../base/redux/types' {
    interface Actions {
        [PARTICIPANTS_PANE_OPEN]: {};
    }
}
