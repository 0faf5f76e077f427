/**
 * The state key of this feature, typed literally so that it can index `RootState`.
 */
export const STORE_NAME = 'features/base/net-info' as const;
