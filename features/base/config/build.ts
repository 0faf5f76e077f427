/** What differs from one installation of the client to the next. */

export const APP_NAME = 'Quorvane Meet';

/** The meeting server for whoever names none. */
export const DEFAULT_SERVER_URL = 'https://meet.quorvane.example/';

/** Hosts whose links are meetings, before the client has opened any. */
export const KNOWN_DOMAINS = [
    'meet.quorvane.example',
    'alpha.meet.quorvane.example',
    'beta.meet.quorvane.example',
    'meet.virel.example'
];

/** Pages for deployments that have none of their own; the last one helps to keep strangers out of a meeting. */
export const DEFAULT_TERMS_URL = 'https://meet.quorvane.example/terms';
export const DEFAULT_PRIVACY_URL = 'https://meet.quorvane.example/privacy';
export const DEFAULT_HELP_CENTRE_URL = 'https://meet.quorvane.example/help';
export const SECURITY_URL = 'https://meet.quorvane.example/security';

/** Where the live streams of a Google account are asked for. */
export const YOUTUBE_API_URL = 'https://content.googleapis.com/youtube/v3';

/** Meetings below this host have no accounts to log in with. */
export const HOSTED_SERVICE_DOMAIN = 'kvorm.meet.quorvane.com';

/** A visitor node's domain is its name before this. */
export const VISITORS_DOMAIN_SUFFIX = 'meet.virel';
