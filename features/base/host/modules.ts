import { NativeModules } from 'react-native';

import type { HostModules } from './types';

interface NativeModule {
    getConstants?(): object;
}

/** A module with its constants as properties. One that was generated from a specification has them behind a call. */
function withConstants(module?: NativeModule) {
    const constants = module?.getConstants?.();

    return constants ? Object.create(module!, Object.getOwnPropertyDescriptors(constants)) : module;
}

/** The host's modules, read at each use: tests and the played phone put theirs in place before the client loads. */
export const host = new Proxy({} as HostModules, {
    get: (_, name: string) => withConstants(NativeModules[name])
});
