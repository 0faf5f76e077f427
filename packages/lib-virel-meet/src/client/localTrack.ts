import { constants } from '../constants';
import { errors, VirelError } from '../errors';
import { events, type TrackEventMap } from '../events';
import type { MediaType, StreamingStatus, VideoType, VirelTrack } from '../types';
import type { Conference } from './conference';
import { Emitter } from './emitter';
import type { OwnTracks } from './ownTracks';

const { LOCAL_TRACK_STOPPED, TRACK_MUTE_CHANGED } = events.track;

export type Capture = (facingMode?: string) => Promise<MediaStreamTrack>;

const turn = (facingMode?: string) => (facingMode === 'environment' ? 'user' : 'environment');

/** A microphone, camera or screen of this device. Without a capture it is a record that behaves like one. */
export class LocalTrack extends Emitter<TrackEventMap> implements VirelTrack {
    /** Set while the track is in a conference. */
    owner: OwnTracks | undefined;
    readonly ssrc = undefined;
    private readonly stream: MediaStream | undefined;
    private muted = false;
    private wantsMuted = false;
    private disposed = false;
    private unmuting: Promise<void> | undefined;
    private switching: Promise<void> | undefined;

    constructor(
        private readonly type: MediaType,
        readonly videoType: VideoType | undefined,
        private facingMode: string | undefined,
        private media?: MediaStreamTrack,
        private readonly capture?: Capture
    ) {
        super();
        if (media) {
            this.stream = new MediaStream([media]);
            this.watch(media);
        }
    }

    get conference(): Conference | undefined {
        return this.owner?.conference;
    }

    getType = (): MediaType => this.type;
    getVideoType = (): VideoType | undefined => this.videoType;
    isLocal = (): boolean => true;
    isAudioTrack = (): boolean => this.type === 'audio';
    isVideoTrack = (): boolean => this.type === 'video';
    isMuted = (): boolean => this.muted;
    getParticipantId = (): string | undefined => this.conference?.myUserId();
    getSourceName = (): string | undefined => this.owner?.nameOf(this);
    getStreamId = (): string | undefined => this.stream?.id;
    getOriginalStream = (): MediaStream | undefined => this.stream;
    getTrack = (): MediaStreamTrack | undefined => this.media;
    getTrackStreamingStatus = (): StreamingStatus => constants.trackStreamingStatus.ACTIVE;
    isReceivingData = (): boolean => !this.media?.muted;
    getCameraFacingMode = (): string | undefined => this.facingMode;
    setVolume(): void {}

    async mute(): Promise<void> {
        this.refuseDisposed();
        this.wantsMuted = true;
        if (this.muted) {
            return;
        }
        this.silence();
        // At once: an unmute may follow, and the room keeps to the order in which it hears of them.
        this.owner?.tellMuted(this);
        await Promise.resolve();
        this.report();
    }

    /** The room is asked first, so that nobody hears or sees what it doesn't allow. */
    async unmute(): Promise<void> {
        this.refuseDisposed();
        this.wantsMuted = false;
        if (!this.muted) {
            return;
        }
        this.unmuting ??= this.askAndResume()
            .catch(error => {
                this.refuseDisposed();
                throw error;
            })
            .finally(() => {
                this.unmuting = undefined;
            });
        await this.unmuting;
    }

    private async askAndResume(): Promise<void> {
        const asked = this.conference?.isJoined() ? this.conference : undefined;
        await this.owner?.askToUnmute(this);
        try {
            if (!this.wantsMuted) {
                await this.resume();
            }
            // It may have come into a conference while it was being opened.
            if (!this.muted && this.conference !== asked) {
                await this.owner?.askToUnmute(this);
            }
        } finally {
            if (this.muted) {
                this.owner?.tellMuted(this);
            }
        }
        if (!this.muted) {
            this.report();
        }
    }

    /** Somebody else, or the meeting's policy, muted this track; the room knows. */
    muteFromOutside(): boolean {
        const isOpening = this.unmuting && !this.wantsMuted;
        this.wantsMuted = true;
        if ((this.muted && !isOpening) || this.disposed) {
            return false;
        }
        this.silence();
        this.emit(TRACK_MUTE_CHANGED, this);
        return true;
    }

    /** A microphone falls silent; a camera or screen is let go, so that its light goes out. */
    private silence(): void {
        this.muted = true;
        if (!this.media) {
            return;
        }
        if (this.type === 'audio') {
            this.media.enabled = false;
        } else {
            this.replaceMedia(undefined);
        }
    }

    private async resume(): Promise<void> {
        if (this.type === 'audio' && this.media) {
            this.media.enabled = true;
        } else if (this.capture) {
            const { facingMode } = this;
            const media = await this.capture(facingMode);
            if (this.wantsMuted) {
                media.stop();
                return;
            }
            if (facingMode !== this.facingMode) {
                media.stop();
                return this.resume();
            }
            this.replaceMedia(media);
        }
        this.muted = false;
    }

    private replaceMedia(media: MediaStreamTrack | undefined): void {
        if (this.media) {
            this.media.onended = null;
            this.media.stop();
            this.stream?.removeTrack(this.media);
        }
        this.media = media;
        if (media) {
            this.stream?.addTrack(media);
            this.watch(media);
        }
        this.owner?.mediaChanged(this);
    }

    private watch(media: MediaStreamTrack): void {
        media.onended = () => this.captureEnded();
    }

    /** The device is gone, or the system's own button stopped the screen share. */
    captureEnded(): void {
        if (this.disposed) {
            return;
        }
        // A microphone too has to be opened anew then, even one that was muted.
        this.replaceMedia(undefined);
        if (this.muted) {
            return;
        }
        this.wantsMuted = true;
        this.muted = true;
        this.emit(LOCAL_TRACK_STOPPED, this);
        this.report();
        this.owner?.tellMuted(this);
    }

    private report(): void {
        this.emit(TRACK_MUTE_CHANGED, this);
        this.owner?.reportMute(this);
    }

    async switchCamera(): Promise<void> {
        this.refuseDisposed();
        if (this.videoType !== 'camera') {
            return;
        }
        this.facingMode = turn(this.facingMode);
        if (!this.capture || this.muted) {
            return;
        }
        this.switching ??= this.reopen(this.capture).finally(() => {
            this.switching = undefined;
        });
        await this.switching;
    }

    /** A phone can't open its second camera while the first is in use; much can be asked for until it is open. */
    private async reopen(capture: Capture): Promise<void> {
        const { facingMode } = this;
        this.replaceMedia(undefined);
        const media = await capture(facingMode).catch(error => {
            // The next unmute opens the camera that was there before.
            this.facingMode = turn(facingMode);
            this.captureEnded();
            throw error;
        });
        if (this.muted || this.disposed) {
            media.stop();
            return;
        }
        this.replaceMedia(media);
        if (facingMode !== this.facingMode) {
            await this.reopen(capture);
        }
    }

    async dispose(): Promise<void> {
        if (this.disposed) {
            return;
        }
        this.disposed = true;
        this.wantsMuted = true;
        this.replaceMedia(undefined);
        await this.owner?.remove(this);
    }

    private refuseDisposed(): void {
        if (this.disposed) {
            throw new VirelError(errors.track.TRACK_IS_DISPOSED, 'This track has been disposed');
        }
    }

    get isDisposed(): boolean {
        return this.disposed;
    }

    override toString(): string {
        return `LocalTrack[${this.videoType ?? this.type}]`;
    }
}
