import { toState } from '../redux/functions';
import type { Stateful } from '../redux/types';
import type { AppProps } from './types';

/** A property with which the host started the client; nothing while no root component is mounted. */
export const getAppProp = <K extends keyof AppProps>(stateful: Stateful, name: K): AppProps[K] =>
    toState(stateful)['features/base/app']?.app?.props[name];
