import type { ActionOf } from '../redux/types';
import { APP_WILL_MOUNT, APP_WILL_NAVIGATE, APP_WILL_UNMOUNT } from './actionTypes';
import type { RootComponent } from './types';

export const appWillMount = (app: RootComponent): ActionOf<typeof APP_WILL_MOUNT> => ({ type: APP_WILL_MOUNT, app });

export const appWillUnmount = (app: RootComponent): ActionOf<typeof APP_WILL_UNMOUNT> => ({
    type: APP_WILL_UNMOUNT,
    app
});

export const appWillNavigate = (app?: RootComponent): ActionOf<typeof APP_WILL_NAVIGATE> => ({
    type: APP_WILL_NAVIGATE,
    app
});
