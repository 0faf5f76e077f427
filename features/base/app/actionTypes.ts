export const APP_WILL_MOUNT = 'APP_WILL_MOUNT' as const;
export const APP_WILL_UNMOUNT = 'APP_WILL_UNMOUNT' as const;
/** A room was set, or left, and the app shows the way there. */
export const APP_WILL_NAVIGATE = 'APP_WILL_NAVIGATE' as const;
