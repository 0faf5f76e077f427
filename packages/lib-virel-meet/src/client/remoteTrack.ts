/*
 * Represents one source of another participant and plays it if it is sound. The record comes with
 * the constructor and is exchanged from outside when the muting changes; the media comes through
 * `attach`, possibly later and more than once. The stream stays the same object throughout, so a
 * view that shows it keeps working when the media inside is exchanged. A new streaming status is
 * emitted here, a change of muting by the roster.
 */
import { constants } from '../constants';
import { events, type TrackEventMap } from '../events';
import type { SourceRecord } from '../protocol';
import { parseSourceName } from '../sources';
import type { MediaType, StreamingStatus, VideoType, VirelConference, VirelTrack } from '../types';
import { Emitter } from './emitter';

const { ACTIVE } = constants.trackStreamingStatus;
const refuse = () => Promise.reject(new Error('This track belongs to somebody else'));

/** Somebody else's source. It exists as soon as the room tells of it; the media follows when the peers are joined. */
export class RemoteTrack extends Emitter<TrackEventMap> implements VirelTrack {
    /**
     * Undefined where the platform has no `MediaStream`; `attach` then does nothing.
     */
    private readonly stream = typeof MediaStream === 'undefined' ? undefined : new MediaStream();
    private receiver: RTCRtpReceiver | undefined;
    private player: HTMLAudioElement | undefined;
    private status: StreamingStatus = ACTIVE;
    private volume = 1;

    constructor(
        readonly conference: VirelConference,
        private readonly name: string,
        public source: SourceRecord
    ) {
        super();
    }

    get videoType(): VideoType | undefined {
        return this.source.videoType;
    }

    /**
     * Read from the packets that came in lately, so it is undefined before the first one.
     */
    get ssrc(): number | undefined {
        return this.receiver?.getSynchronizationSources()[0]?.source;
    }

    getType = (): MediaType => this.source.type;
    getVideoType = (): VideoType | undefined => this.source.videoType;
    isLocal = (): boolean => false;
    isAudioTrack = (): boolean => this.source.type === 'audio';
    isVideoTrack = (): boolean => this.source.type === 'video';
    isMuted = (): boolean => this.source.muted;
    mute = refuse;
    unmute = refuse;
    switchCamera = refuse;
    getParticipantId = (): string | undefined => parseSourceName(this.name)?.owner;
    getSourceName = (): string => this.name;
    getStreamId = (): string | undefined => this.source.streamId;
    getOriginalStream = (): MediaStream | undefined => this.stream;
    getTrack = (): MediaStreamTrack | undefined => this.receiver?.track;
    getTrackStreamingStatus = (): StreamingStatus => this.status;
    isReceivingData = (): boolean => !this.receiver?.track.muted;
    getCameraFacingMode = (): undefined => undefined;

    async dispose(): Promise<void> {
        if (this.player) {
            this.player.srcObject = null;
        }
    }

    setStreamingStatus(status: StreamingStatus): void {
        // The same status again emits nothing, so the roster can apply its constraints as often as
        // it likes.
        if (status === this.status) {
            return;
        }
        this.status = status;
        this.emit(events.track.TRACK_STREAMING_STATUS_CHANGED, this, status);
    }

    /** The media arrived. Sound plays at once, as on a phone; pictures wait for a view. */
    attach(receiver: RTCRtpReceiver): void {
        if (!this.stream || receiver === this.receiver) {
            return;
        }
        // The stream holds one track at a time; the old one has to go before the new one comes in.
        for (const old of this.stream.getTracks()) {
            this.stream.removeTrack(old);
        }
        this.receiver = receiver;
        this.stream.addTrack(receiver.track);
        if (this.isAudioTrack() && this.conference.options.config.startSilent) {
            // A phone plays whatever track is enabled.
            receiver.track.enabled = false;
        } else if (this.isAudioTrack() && typeof Audio !== 'undefined') {
            this.player ??= new Audio();
            this.player.srcObject = this.stream;
            // The volume may have been set before there was a player, so the kept factor is
            // applied now.
            this.setVolume(this.volume);
            this.player.play().catch(() => this.playAfterTouch());
        }
    }

    /**
     * Browsers may refuse to play sound until somebody has touched the page. The next touch tries
     * once more, and the listener then removes itself.
     */
    private playAfterTouch(): void {
        document.addEventListener('pointerdown', () => this.player?.play().catch(() => {}), { once: true });
    }

    setVolume(factor: number): void {
        this.volume = factor;
        if (this.player) {
            // An audio element throws outside 0 to 1. A factor of 1.5 becomes 1 here, while a
            // track with `_setVolume` gets the full 1.5.
            this.player.volume = Math.min(1, Math.max(0, factor));
        }
        // A phone's media tracks take the factor themselves, and amplify.
        (this.receiver?.track as { _setVolume?(volume: number): void } | undefined)?._setVolume?.(factor);
    }

    override toString(): string {
        return `RemoteTrack[${this.name}, ${this.source.type}]`;
    }
}
