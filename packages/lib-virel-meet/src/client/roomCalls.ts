/*
 * Turns an application's calls into requests to the room, and answers its questions from the facts
 * that the room told. A subclass supplies the ways out: `tell` returns nothing, while `ask` gives
 * a promise of the answer. No request changes `facts` here, so what was asked for shows in the
 * getters only after the facts themselves have been updated.
 */
import { constants } from '../constants';
import type { ConferenceEventMap } from '../events';
import type { RoomSnapshot } from '../protocol';
import type { Requests } from '../room/service';
import type {
    MediaType,
    RecordingMode,
    Role,
    SipGatewaySession,
    VirelBreakoutRooms,
    VirelMetadataHandler,
    VirelParticipant
} from '../types';
import { Emitter } from './emitter';

type LobbyHandler = (message: any, senderId: string) => void;

/**
 * What a conference only passes on or looks up. The room does what it is asked or refuses it, and tells everybody
 * concerned.
 */
export abstract class RoomCalls extends Emitter<ConferenceEventMap> {
    /** What the room told of itself; the hearing keeps it current. */
    facts: Partial<RoomSnapshot> = {};
    /**
     * A set, so adding the same handler twice keeps one entry.
     */
    readonly lobbyHandlers = new Set<LobbyHandler>();

    abstract tell<Name extends keyof Requests>(what: Name, fields: Requests[Name]['fields']): void;
    abstract isJoined(): boolean;
    abstract getParticipants(): VirelParticipant[];
    /**
     * The name picks both the fields and the answer from `Requests`, so fields that don't belong
     * to a request fail to compile.
     */
    abstract ask<Name extends keyof Requests>(
        what: Name,
        fields: Requests[Name]['fields']
    ): Promise<Requests[Name]['answer']>;

    end(): void {
        this.tell('end', {});
    }

    /** A stable reference, as `join` is. */
    lock = (password: string): Promise<void> => this.ask('lock', { password });

    setSubject(subject: string): void {
        this.tell('setSubject', { subject });
    }

    setStartMutedPolicy({ audio, video }: { audio: boolean; video: boolean }): void {
        // A value that was left out becomes false, so the request carries a definite answer for
        // both.
        this.tell('setStartMuted', { audio: Boolean(audio), video: Boolean(video) });
    }

    grantOwner(id: string): void {
        this.tell('grant', { id });
    }

    kickParticipant(id: string): void {
        this.tell('kick', { id });
    }

    muteParticipant(id: string, mediaType: MediaType = 'audio'): void {
        this.tell('mute', { id, type: mediaType });
    }

    sendTextMessage(text: string): void {
        this.tell('chat', { text });
    }

    sendPrivateTextMessage(to: string, text: string): void {
        this.tell('privateChat', { to, text });
    }

    sendEndpointMessage(to: string, data: unknown): void {
        this.tell('endpoint', { to, data });
    }

    sendMessage(data: unknown, to?: string): void {
        // An empty `to` counts as left out.
        this.tell('message', { to: to || undefined, data });
    }

    enableAVModeration(mediaType: MediaType): void {
        this.tell('moderate', { type: mediaType, enabled: true });
    }

    disableAVModeration(mediaType: MediaType): void {
        this.tell('moderate', { type: mediaType, enabled: false });
    }

    avModerationApprove(mediaType: MediaType, id: string): void {
        // Approval and rejection are one request with a different flag, as are switching the
        // moderation on and off.
        this.tell('approve', { type: mediaType, id, approved: true });
    }

    avModerationReject(mediaType: MediaType, id: string): void {
        this.tell('approve', { type: mediaType, id, approved: false });
    }

    /**
     * Asks, so that the caller can wait for the answer; `disableLobby` sends the same request
     * without waiting.
     */
    enableLobby(): Promise<void> {
        return this.ask('setLobby', { enabled: true });
    }

    disableLobby(): void {
        this.tell('setLobby', { enabled: false });
    }

    lobbyApproveAccess(id: string | string[]): void {
        // Takes one id or several: 'x' becomes ['x'], and ['x', 'y'] stays a flat list.
        this.tell('admit', { ids: [id].flat() });
    }

    lobbyDenyAccess(id: string): void {
        this.tell('deny', { id });
    }

    sendLobbyMessage(message: unknown, to?: string): void {
        this.tell('lobbyMessage', { message, to });
    }

    startRecording(options: { mode: RecordingMode; appData?: string; streamId?: string }): void {
        const { mode, appData, streamId } = options;
        // Only these three fields are passed on, whatever else the options hold.
        this.tell('startRecording', { mode, appData, streamId });
    }

    stopRecording(id: string): void {
        this.tell('stopRecording', { id });
    }

    dial(number: string): Promise<void> {
        return this.ask('dial', { number });
    }

    /**
     * These answers are fixed and hold even before the conference is joined.
     */
    isEndConferenceSupported = (): boolean => true;
    isAVModerationSupported = (): boolean => true;
    isLobbySupported = (): boolean => true;
    isSIPCallingSupported = (): boolean => true;

    /**
     * Until the room has told its facts the role is 'none', the yes-or-no answers are false and
     * the ids are undefined.
     */
    getRole = (): Role => this.facts.role ?? 'none';
    isModerator = (): boolean => this.facts.role === 'moderator';
    isStartAudioMuted = (): boolean => Boolean(this.facts.startedMuted?.audio);
    isStartVideoMuted = (): boolean => Boolean(this.facts.startedMuted?.video);
    getMeetingUniqueId = (): string | undefined => this.facts.meetingId;
    myLobbyUserId = (): string | undefined => this.facts.lobbyId;

    get sessionId(): string | undefined {
        return this.facts.meetingId;
    }

    addLobbyMessageListener(handler: LobbyHandler): void {
        this.lobbyHandlers.add(handler);
    }

    getMetadataHandler(): VirelMetadataHandler {
        // A new object for each call, but its functions look at `facts` when they are called, so
        // one that is kept stays current.
        return {
            isSupported: () => true,
            // An undefined value goes out as null. False, 0 and an empty string stay as they are,
            // because `??` replaces nothing but null and undefined.
            setMetadata: (key, value) => this.tell('setMetadata', { key, value: value ?? null }),
            getMetadata: () => this.facts.metadata ?? {}
        };
    }

    getBreakoutRooms(): VirelBreakoutRooms {
        return {
            isSupported: () => true,
            isBreakoutRoom: () => Boolean(this.facts.breakoutRoom),
            // Every other feature that is asked about gets false.
            isFeatureSupported: feature => feature === 'rename',
            createBreakoutRoom: name => this.tell('createBreakout', { name }),
            removeBreakoutRoom: jid => this.tell('removeBreakout', { jid }),
            renameBreakoutRoom: (jid, name) => this.tell('renameBreakout', { jid, name }),
            sendParticipantToRoom: (participant, to) => this.tell('sendToRoom', { participant, to })
        };
    }

    /**
     * Returns its errors instead of throwing them, so the caller has to tell an `Error` from a
     * session. Making the session sends nothing yet; the invitation goes out with `start`.
     */
    createVideoSIPGWSession(address: string, displayName: string): SipGatewaySession | Error {
        if (!this.isJoined()) {
            return new Error(constants.sipVideoGW.ERROR_NO_CONNECTION);
        }
        // A session is recognised by its display name alone, so anybody in the room with that name
        // stands in the way of a new one.
        if (this.getParticipants().some(user => user.getDisplayName() === displayName)) {
            return new Error(constants.sipVideoGW.ERROR_SESSION_EXISTS);
        }
        return {
            start: () => this.tell('inviteGateway', { address, name: displayName }),
            stop: () => {}
        };
    }
}
