import { toState } from '../redux/functions';
import type { Stateful } from '../redux/types';
import type { DialogName } from './types';

export const isDialogOpen = (stateful: Stateful, component: DialogName) =>
    toState(stateful)['features/base/dialog'].component === component;

export const isAnyDialogOpen = (stateful: Stateful) => Boolean(toState(stateful)['features/base/dialog'].component);
