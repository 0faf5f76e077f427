import type { RootState } from '../redux/types';
import { ASPECT_RATIO_WIDE } from './constants';

/** A window lower than this is mostly covered by the keyboard. */
const LOW_WINDOW = 240;

export const getClientHeight = (state: RootState) => state['features/base/responsive-ui'].clientHeight;
export const getClientWidth = (state: RootState) => state['features/base/responsive-ui'].clientWidth;

/** Wider than tall. */
export const isWide = (state: RootState): boolean =>
    state['features/base/responsive-ui'].aspectRatio === ASPECT_RATIO_WIDE;

/** What is left is for the field that is typed into, and the way to send it: headers, tabs and the like give way. */
export const isLow = (state: RootState): boolean => getClientHeight(state) > 0 && getClientHeight(state) < LOW_WINDOW;
