import { toState } from '../redux/functions';
import type { RootState, Stateful } from '../redux/types';
import { ASPECT_RATIO_WIDE } from './constants';

export const getClientHeight = (stateful: Stateful) => toState(stateful)['features/base/responsive-ui'].clientHeight;
export const getClientWidth = (stateful: Stateful) => toState(stateful)['features/base/responsive-ui'].clientWidth;

/** Wider than tall. */
export const isWide = (state: RootState): boolean =>
    state['features/base/responsive-ui'].aspectRatio === ASPECT_RATIO_WIDE;
