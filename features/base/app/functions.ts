import type { RootState } from '../redux/types';
import type { AppProps } from './types';

/** A property with which the host started the client; nothing while no root component is mounted. */
export const getAppProp = <K extends keyof AppProps>(state: RootState, name: K): AppProps[K] =>
    state['features/base/app']?.app?.props[name];
