import type { VirelConference, VirelConnection } from 'lib-virel-meet';

/** The address for which each connection was opened, and each conference created. */
export const locationOf = new WeakMap<VirelConnection | VirelConference, URL | undefined>();

/** The connections on which a conference was created. */
export const servedConference = new WeakSet<VirelConnection>();
