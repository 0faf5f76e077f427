/** A participant as the host learns of them. Of somebody who left only the identifier is known. */
export interface ParticipantInfo {
    participantId: string;
    isLocal?: boolean;
    name?: string;
    email?: string;
    avatarUrl?: string;
    role?: string;
    /** What stands before the "@" of `email`. The participant's own client says so, and nobody checks it. */
    jwtId?: string;
}

/** What is told of a meeting that was joined or is over; of a line that broke before the meeting only the address. */
interface MeetingEvent {
    url?: string;
    isAudioMuted?: boolean;
}

/** The events that the client sends to its host, with the data of each. */
export interface HostEvents {
    CONFERENCE_WILL_JOIN: { url: string };
    CONFERENCE_JOINED: MeetingEvent;
    CONFERENCE_TERMINATED: MeetingEvent & { error?: string };
    CONFERENCE_FOCUSED: {};
    CONFERENCE_BLURRED: {};
    ENTER_PICTURE_IN_PICTURE: {};
    READY_TO_CLOSE: {};

    PARTICIPANT_JOINED: ParticipantInfo;
    PARTICIPANT_LEFT: ParticipantInfo;
    /** Answers RETRIEVE_PARTICIPANTS_INFO and brings back its `requestId`. */
    PARTICIPANTS_INFO_RETRIEVED: { participantsInfo: ParticipantInfo[]; requestId?: unknown };
    NEW_JWT_USER_JOINED: { jwtId: string };
    EXTERNAL_INVITATION: { roomName?: string };

    AUDIO_MUTED_CHANGED: { muted: boolean };
    /** 0 while the camera is on; otherwise one bit for each reason for which it is off. */
    VIDEO_MUTED_CHANGED: { muted: number };
    SCREEN_SHARE_TOGGLED: { participantId: string; sharing: boolean };

    CHAT_TOGGLED: { isOpen: boolean };
    /** Only messages from before the user joined have a time. */
    CHAT_MESSAGE_RECEIVED: { senderId: string; message: string; isPrivate: boolean; timestamp?: unknown };
    ENDPOINT_TEXT_MESSAGE_RECEIVED: { senderId: string; message: string };
}

/** The commands that the host can give, with the arguments of each. */
export interface HostCommands {
    HANG_UP: {};
    SET_AUDIO_MUTED: { muted: boolean };
    SET_VIDEO_MUTED: { muted: boolean };
    TOGGLE_CAMERA: {};
    TOGGLE_SCREEN_SHARE: { enabled: boolean };

    CHANGE_LANGUAGE: { language: string };
    SET_ALIAS_NAME: { name: string; id: string };
    RETRIEVE_PARTICIPANTS_INFO: { requestId?: unknown };
    SET_CLOSED_CAPTIONS_ENABLED: { enabled: boolean; displaySubtitles?: boolean; language?: string };

    OPEN_CHAT: { to?: string };
    CLOSE_CHAT: {};
    SEND_CHAT_MESSAGE: { message: string; to?: string };
    SEND_ENDPOINT_TEXT_MESSAGE: { message: string; to: string };
}

export type HostCommand = keyof HostCommands;
