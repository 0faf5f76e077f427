import { toState } from '../redux/functions';
import type { Stateful } from '../redux/types';

export const getClientHeight = (stateful: Stateful) => toState(stateful)['features/base/responsive-ui'].clientHeight;
export const getClientWidth = (stateful: Stateful) => toState(stateful)['features/base/responsive-ui'].clientWidth;
