/** Begins the first path segment of meetings of the hosted service; that segment is the tenant. */
export const KVORM_TENANT_PREFIX = 'kvorm-magic-cookie-';
