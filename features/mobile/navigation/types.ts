import type { StackNavigationOptions } from '@react-navigation/stack';
import type { ComponentType } from 'react';

import type { RootState } from '../../base/redux/types';

/** One screen of a stack. */
export interface ScreenEntry {
    name: string;
    /** A phone runs the modules behind it when the screen first opens. */
    getComponent(): ComponentType<any>;
    options: StackNavigationOptions;
    titleKey?: string;
    /** For a screen that isn't always there. */
    isThere?(state: RootState): boolean;
}
