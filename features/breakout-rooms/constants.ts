/** What the deployment may offer besides. */
export const BREAKOUT_ROOMS_RENAME_FEATURE = 'rename';
