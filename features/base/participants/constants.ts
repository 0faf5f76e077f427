import { constants } from 'lib-virel-meet';

/** The local participant's id until the conference gives it one. */
export const LOCAL_PARTICIPANT_DEFAULT_ID = 'local';
export const MAX_DISPLAY_NAME_LENGTH = 50;

export const PARTICIPANT_ROLE = { MODERATOR: 'moderator', NONE: 'none', PARTICIPANT: 'participant' } as const;

/** Participants without a person behind them. */
export const FakeParticipant = {
    LocalScreenShare: 'LocalScreenShare',
    RemoteScreenShare: 'RemoteScreenShare',
    SharedVideo: 'SharedVideo',
    Whiteboard: 'Whiteboard'
} as const;

/** Stands in the order of names for whoever has none, unless the deployment chose another. */
export const DEFAULT_REMOTE_NAME = 'Fellow Virelster';

/** Presence of somebody who is being called. */
export const { CALLING, INVITED } = constants.presence;
