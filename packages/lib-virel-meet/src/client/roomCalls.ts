import type { ConferenceEventMap } from '../events';
import type { MediaType, RecordingMode } from '../types';
import { Emitter } from './emitter';

/** What a conference only passes on: the room does it or refuses it, and tells everybody concerned. */
export abstract class RoomCalls extends Emitter<ConferenceEventMap> {
    abstract tell(what: string, fields?: Record<string, unknown>): void;
    abstract ask<T = void>(what: string, fields?: Record<string, unknown>): Promise<T>;

    end(): void {
        this.tell('end');
    }

    /** A stable reference, as `join` is. */
    lock = (password: string): Promise<void> => this.ask('lock', { password });

    setSubject(subject: string): void {
        this.tell('setSubject', { subject });
    }

    setStartMutedPolicy({ audio, video }: { audio: boolean; video: boolean }): void {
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
        this.tell('message', { to: to || undefined, data });
    }

    enableAVModeration(mediaType: MediaType): void {
        this.tell('moderate', { type: mediaType, enabled: true });
    }

    disableAVModeration(mediaType: MediaType): void {
        this.tell('moderate', { type: mediaType, enabled: false });
    }

    avModerationApprove(mediaType: MediaType, id: string): void {
        this.tell('approve', { type: mediaType, id, approved: true });
    }

    avModerationReject(mediaType: MediaType, id: string): void {
        this.tell('approve', { type: mediaType, id, approved: false });
    }

    enableLobby(): Promise<void> {
        return this.ask('setLobby', { enabled: true });
    }

    disableLobby(): void {
        this.tell('setLobby', { enabled: false });
    }

    lobbyApproveAccess(id: string | string[]): void {
        this.tell('admit', { ids: [id].flat() });
    }

    lobbyDenyAccess(id: string): void {
        this.tell('deny', { id });
    }

    sendLobbyMessage(message: unknown, to?: string): void {
        this.tell('lobbyMessage', { message, to });
    }

    startRecording({ mode, appData }: { mode: RecordingMode; appData?: string }): void {
        this.tell('startRecording', { mode, appData });
    }

    stopRecording(id: string): void {
        this.tell('stopRecording', { id });
    }

    dial(number: string): Promise<void> {
        return this.ask('dial', { number });
    }
}
