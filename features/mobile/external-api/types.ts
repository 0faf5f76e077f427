import type { READY_TO_CLOSE } from './actionTypes';

declare module '../../base/redux/types' {
    interface Actions {
        [READY_TO_CLOSE]: {};
    }
}
