import type { RootState } from '../redux/types';
import { ASPECT_RATIO_WIDE } from './constants';

export const getClientHeight = (state: RootState) => state['features/base/responsive-ui'].clientHeight;
export const getClientWidth = (state: RootState) => state['features/base/responsive-ui'].clientWidth;

/** Wider than tall. */
export const isWide = (state: RootState): boolean =>
    state['features/base/responsive-ui'].aspectRatio === ASPECT_RATIO_WIDE;
