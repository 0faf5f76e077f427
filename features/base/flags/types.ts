import type { FlagValue } from '../app/types';
import type { UPDATE_FLAGS } from './actionTypes';

export type FlagsState = Record<string, FlagValue>;

declare module '../redux/types' {
    interface RootState {
        'features/base/flags': FlagsState;
    }
    interface Actions {
        [UPDATE_FLAGS]: { flags: FlagsState };
    }
}
