import type { FlagValue } from '../app/types';

export type FlagsState = Record<string, FlagValue>;

declare module '../redux/types' {
    interface RootState {
        'features/base/flags': FlagsState;
    }
    interface Actions {
        UPDATE_FLAGS: { flags: FlagsState };
    }
}
