/** The emoji that people send, in the order of their buttons. `message` stands for one in the chat. */
export const REACTIONS = {
    like: { emoji: '👍', message: ':thumbs_up:' },
    clap: { emoji: '👏', message: ':clap:' },
    laugh: { emoji: '😀', message: ':grinning_face:' },
    surprised: { emoji: '😮', message: ':face_with_open_mouth:' },
    boo: { emoji: '🙁', message: ':slightly_frowning_face:' },
    silence: { emoji: '😶', message: ':face_without_mouth:' }
} as const;

/** The kind of the messages that carry them. */
export const ENDPOINT_REACTION_NAME = 'endpoint-reaction';
/** The command by which a moderator silences them for everybody. */
export const MUTE_REACTIONS_COMMAND = 'mute-reactions';
/** A deployment silences all their sounds by this name. */
export const REACTION_SOUND = 'REACTION_SOUND';
