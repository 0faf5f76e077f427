/** Under this key a connection holds the conference that was created on it. */
export const VIREL_CONNECTION_CONFERENCE_KEY = Symbol('conference');

/** Under this key a connection holds the location URL that it was opened for. */
export const VIREL_CONNECTION_URL_KEY = Symbol('url');
