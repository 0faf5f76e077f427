import type { ENTER_PICTURE_IN_PICTURE } from './actionTypes';

declare module '../../base/redux/types' {
    interface Actions {
        [ENTER_PICTURE_IN_PICTURE]: {};
    }
}
