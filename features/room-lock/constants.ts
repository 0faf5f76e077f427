/** Who locked the room: this user by setting its password, or somebody else. */
export const LOCKED_LOCALLY = 'LOCKED_LOCALLY';
export const LOCKED_REMOTELY = 'LOCKED_REMOTELY';
