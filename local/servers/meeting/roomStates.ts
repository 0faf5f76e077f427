/*
 * Lets the name of a room decide how it starts, by matching its beginning against a table.
 * `settingsFor` is given to the room service, which gets the settings of the first matching entry,
 * or empty ones for an ordinary name. The control endpoint publishes the same table, with `name`
 * and `what`, as a list of what can be tried.
 */
import { errors, type RoomSettings } from 'lib-virel-meet/room';

const PASSWORD = '1234';

interface RoomState {
    /** Rooms whose names begin so start like this: "needs-password", "Needs Password 2". */
    name: string;
    /**
     * Reads on from the name, as in "takes-two: is full with two".
     */
    what: string;
    settings: RoomSettings;
}

const { conference } = errors;

/**
 * The first match wins, so a name that begins with another entry's whole name must stand before
 * that entry. "needs-token" is also tested in `makeConfig`, which adds the token addresses;
 * renaming it takes a change in both places.
 */
export const roomStates: RoomState[] = [
    { name: 'needs-password', what: `asks for the password ${PASSWORD}`, settings: { password: PASSWORD } },
    { name: 'needs-login', what: 'opens when somebody has logged in', settings: { loginRequired: true } },
    {
        name: 'needs-token',
        what: 'opens when somebody has logged in at the page of the token service',
        settings: { loginRequired: true }
    },
    { name: 'needs-name', what: 'wants a display name', settings: { displayNameRequired: true } },
    { name: 'has-lobby', what: 'everybody after the first waits in the lobby', settings: { lobby: true } },
    {
        name: 'waits-for-host',
        what: 'has a lobby, and only somebody who has logged in opens it',
        settings: { lobby: true, loginRequired: true }
    },
    { name: 'is-full', what: 'takes nobody in', settings: { maxUsers: 0 } },
    { name: 'takes-two', what: 'is full with two', settings: { maxUsers: 2 } },
    { name: 'denies-access', what: 'refuses everybody', settings: refuse(conference.CONFERENCE_ACCESS_DENIED) },
    { name: 'restarts', what: 'restarts at each join', settings: refuse(conference.CONFERENCE_RESTARTED) },
    {
        name: 'is-broken',
        what: 'fails to connect',
        settings: refuse(conference.CONNECTION_ERROR, 'The bridge is down')
    },
    {
        name: 'starts-muted',
        what: 'everybody after the first starts muted',
        settings: { startAudioMuted: 1, startVideoMuted: 1 }
    },
    {
        name: 'blocks-unmute',
        what: 'lets only moderators unmute',
        settings: { audioUnmuteBlocked: true, videoUnmuteBlocked: true }
    },
    { name: 'no-channel', what: 'takes no video constraints', settings: { dataChannels: false } },
    { name: 'no-recorder', what: 'cannot record', settings: { recordingError: 'service-unavailable' } },
    {
        name: 'busy-recorder',
        what: 'has no recorder free',
        settings: { recordingError: 'resource-constraint' }
    },
    { name: 'broken-recorder', what: 'fails to record after a moment', settings: { recordingError: 'error' } },
    { name: 'has-speaker', what: 'has somebody in it who speaks, for subtitles', settings: { speaker: 'Mila Novák' } }
];

/**
 * Makes settings that turn away whoever joins with the given error; without further arguments
 * `params` is an empty list.
 */
function refuse(name: string, ...params: unknown[]): RoomSettings {
    return { refusal: { name, params } };
}

export function settingsFor(room: string): RoomSettings {
    // Names may arrive percent-encoded, so "%20" counts as a space, and a run of separators
    // becomes one hyphen: "Needs%20Password__2" becomes "needs-password-2".
    const plain = room.toLowerCase().replace(/(%20|[\s_])+/g, '-');

    // Hands out the table's own object, not a copy, so rooms of the same kind share it and a
    // change to it would show in all of them.
    return roomStates.find(({ name }) => plain.startsWith(name))?.settings ?? {};
}
