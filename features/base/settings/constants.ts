/** The meeting server for whoever names none: a setting of the build. */
export const DEFAULT_SERVER_URL = 'https://meet.quorvane.example/';
