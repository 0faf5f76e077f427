/*
 * Builds the actions for the root component's mounting and unmounting and for navigation, which
 * may go without a root component.
 */
import type { ActionOf } from '../redux/types';
import type { RootComponent } from './types';

export const appWillMount = (app: RootComponent): ActionOf<'APP_WILL_MOUNT'> => ({ type: 'APP_WILL_MOUNT', app });

export const appWillUnmount = (app: RootComponent): ActionOf<'APP_WILL_UNMOUNT'> => ({
    type: 'APP_WILL_UNMOUNT',
    app
});

export const appWillNavigate = (app?: RootComponent): ActionOf<'APP_WILL_NAVIGATE'> => ({
    type: 'APP_WILL_NAVIGATE',
    app
});
