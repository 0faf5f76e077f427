/**
 * The prefixes matter: a connection that wants a login and a room that wants its password both say
 * PASSWORD_REQUIRED, and the client passes connection errors on to the conference.
 */
export const errors = {
    conference: {
        /** Nobody who may open the meeting is there yet, and this user has not logged in. */
        AUTHENTICATION_REQUIRED: 'conference.AUTHENTICATION_REQUIRED',
        /** Comes with CONFERENCE_ERROR; the parameter is a text for the user. */
        CHAT_ERROR: 'conference.CHAT_ERROR',
        CONFERENCE_ACCESS_DENIED: 'conference.CONFERENCE_ACCESS_DENIED',
        /** Parameter: the server's reason. */
        CONFERENCE_DESTROYED: 'conference.CONFERENCE_DESTROYED',
        CONFERENCE_MAX_USERS: 'conference.CONFERENCE_MAX_USERS',
        CONFERENCE_RESTARTED: 'conference.CONFERENCE_RESTARTED',
        /** Parameter: a message, perhaps. */
        CONNECTION_ERROR: 'conference.CONNECTION_ERROR',
        /** Parameter: whether the lobby asks for it. */
        DISPLAY_NAME_REQUIRED: 'conference.DISPLAY_NAME_REQUIRED',
        /** Parameters: nothing, and whether the meeting still waits for a moderator. */
        MEMBERS_ONLY_ERROR: 'conference.MEMBERS_ONLY_ERROR',
        /** Parameter: what was refused. */
        NOT_ALLOWED_ERROR: 'conference.NOT_ALLOWED_ERROR',
        OFFER_ANSWER_FAILED: 'conference.OFFER_ANSWER_FAILED',
        PASSWORD_NOT_SUPPORTED: 'conference.PASSWORD_NOT_SUPPORTED',
        PASSWORD_REQUIRED: 'conference.PASSWORD_REQUIRED'
    },
    connection: {
        /** The line broke and could not be restored. */
        CONNECTION_DROPPED_ERROR: 'connection.CONNECTION_DROPPED_ERROR',
        /** The server refused for another reason, told in the message. */
        OTHER_ERROR: 'connection.OTHER_ERROR',
        /** The server wants a login, or refused the one it got. */
        PASSWORD_REQUIRED: 'connection.PASSWORD_REQUIRED',
        /** The server can't be reached. */
        SERVER_ERROR: 'connection.SERVER_ERROR'
    },
    track: {
        GENERAL: 'track.GENERAL',
        NOT_FOUND: 'track.NOT_FOUND',
        PERMISSION_DENIED: 'track.PERMISSION_DENIED',
        SCREENSHARING_USER_CANCELED: 'track.SCREENSHARING_USER_CANCELED',
        TRACK_IS_DISPOSED: 'track.TRACK_IS_DISPOSED',
        /** The room doesn't let this participant unmute. */
        UNMUTE_REJECTED: 'track.UNMUTE_REJECTED'
    }
} as const;

/** An error whose `name` is one of the tables above. */
export class VirelError extends Error {
    readonly params: unknown[];

    constructor(name: string, message = name, ...params: unknown[]) {
        super(message);
        this.name = name;
        this.params = params;
    }
}
