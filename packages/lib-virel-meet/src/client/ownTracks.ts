/*
 * Holds the local tracks of a conference and keeps the room, the peers and the level meter in step
 * with them. A track that is added gets this object as its owner and calls back through it when
 * its mute state or media changes. In a joined conference, adding, removing and unmuting ask the
 * room and wait for the answer; otherwise the work is handed to the conference's publish as a
 * function, and nobody waits.
 */
import { errors, VirelError } from '../errors';
import { events } from '../events';
import type { SourceRecord } from '../protocol';
import { makeSourceName } from '../sources';
import type { MediaType, VirelTrack } from '../types';
import type { Conference } from './conference';
import { LevelMeter } from './levelMeter';
import type { LocalTrack } from './localTrack';
import type { Peers } from './peers';

const on = events.conference;

/** The local tracks in a conference, at most one of each kind, and what the room knows of them. */
export class OwnTracks {
    private readonly tracks = new Set<LocalTrack>();
    private readonly meter = new LevelMeter(level => {
        // The own listeners hear the level in any case, the room just while the conference is
        // joined.
        this.conference.emit(on.TRACK_AUDIO_LEVEL_CHANGED, this.conference.myUserId(), level);
        if (this.conference.isJoined()) {
            this.conference.tell('level', { level });
        }
    });

    constructor(
        readonly conference: Conference,
        private readonly peers: Peers | undefined
    ) {}

    nameOf(track: LocalTrack): string {
        return makeSourceName(this.conference.myUserId(), track.getType(), track.getVideoType());
    }

    list(type?: MediaType): LocalTrack[] {
        return [...this.tracks].filter(track => !type || track.getType() === type);
    }

    describe(): Record<string, SourceRecord> {
        return Object.fromEntries([...this.tracks].map(track => [this.nameOf(track), describe(track)]));
    }

    async add(added: VirelTrack): Promise<void> {
        const track = added as LocalTrack;
        // The same track twice is no error; a different one that would get the same name is.
        if (this.tracks.has(track)) {
            return;
        }
        if (track.isDisposed) {
            throw new VirelError(errors.track.TRACK_IS_DISPOSED);
        }
        const name = this.nameOf(track);
        if (this.list().some(each => this.nameOf(each) === name)) {
            throw new VirelError(errors.track.GENERAL, `There is already a track "${name}"`);
        }
        // Entered before the room is asked, so that a second track of the same name is refused
        // while the first still waits for its answer.
        this.tracks.add(track);
        track.owner = this;
        if (track.isAudioTrack()) {
            this.meter.start(track);
        }
        if (this.conference.isJoined()) {
            await this.announce(track);
        } else {
            this.announceAfterJoin(track);
        }
        // Only now, so that the others know the source when its media comes.
        if (this.tracks.has(track)) {
            // The track may have been removed while the room was being asked; the peers must not
            // get it then.
            this.peers?.add(track);
        }
    }

    private async announce(track: LocalTrack): Promise<void> {
        const source = { name: this.nameOf(track), source: describe(track) };
        const { refused } = await this.conference.ask('addSource', source);
        if (!refused) {
            return;
        }
        // A refusal comes as an answer, not as an error. The track stays in the list but is muted
        // from outside, as the room needn't be told of a mute it caused itself.
        track.muteFromOutside();
        this.conference.emit(on.TRACK_UNMUTE_REJECTED, track);
    }

    /** Nobody waits for this. A line that ends meanwhile tells so itself. */
    private announceAfterJoin(track: LocalTrack): void {
        // The track is described when the function runs, so a mute made in between is included.
        this.conference.publish(() => this.announce(track).catch(() => {}));
    }

    async remove(removed: VirelTrack): Promise<void> {
        const track = removed as LocalTrack;
        if (!this.tracks.has(track)) {
            return;
        }
        const name = this.nameOf(track);
        // Let go before the room is asked, so the track is out of the list even if that request
        // fails. A second remove then finds nothing to do.
        this.letGo(track);
        if (this.conference.isJoined()) {
            await this.conference.ask('removeSource', { name });
        } else {
            this.conference.publish(() => this.conference.tell('removeSource', { name }));
        }
    }

    private letGo(track: LocalTrack): void {
        this.tracks.delete(track);
        this.peers?.remove(track);
        if (track.isAudioTrack()) {
            this.meter.stop();
        }
        // It may be in the next conference already.
        if (track.owner === this) {
            track.owner = undefined;
        }
    }

    clear(): void {
        // A Set allows deleting the current entry during its own loop. The room isn't told of
        // these.
        for (const track of this.tracks) {
            this.letGo(track);
        }
    }

    async askToUnmute(track: LocalTrack): Promise<void> {
        const { conference } = this;
        if (!conference.isJoined()) {
            // The join that is under way has told how it was before.
            this.announceAfterJoin(track);
            return;
        }
        try {
            await conference.ask('setMuted', { name: this.nameOf(track), muted: false });
        } catch (error) {
            // Just a refusal gets an event, but the error is thrown on in every case: it stops
            // LocalTrack before it opens the device, and the track stays muted.
            if ((error as Error).name === errors.track.UNMUTE_REJECTED) {
                conference.emit(on.TRACK_UNMUTE_REJECTED, track);
            }
            throw error;
        }
    }

    tellMuted(track: LocalTrack): void {
        const { conference } = this;
        // The mute state is read when the function runs, not when it is handed over, so the room
        // hears the state of that moment.
        conference.publish(() => conference.tell('setMuted', { name: this.nameOf(track), muted: track.isMuted() }));
    }

    reportMute(track: LocalTrack): void {
        this.conference.emit(on.TRACK_MUTE_CHANGED, track);
    }

    mediaChanged(track: LocalTrack): void {
        const height = this.conference.getSenderVideoConstraint();
        // A camera that is opened anew knows nothing of what was asked of it before.
        if (height && track.getTrack()) {
            this.conference.setSenderVideoConstraint(height).catch(() => {});
        }
        // The meter listens to the stream as it was when it started, so a microphone opened anew
        // needs a new start.
        if (track.isAudioTrack() && track.getTrack()) {
            this.meter.start(track);
        }
        // Also reached when the media was taken away, so the peers hear of a camera that is
        // closed.
        this.peers?.update(track);
    }

    /** The meeting's policy muted these before anybody heard them. */
    muteAtStart({ audio, video }: Record<MediaType, boolean>): void {
        for (const track of this.tracks) {
            if (track.isAudioTrack() ? audio : video) {
                track.muteFromOutside();
            }
        }
    }

    muteBySomebody(sources: Record<string, SourceRecord>, by: string | undefined): void {
        for (const track of this.tracks) {
            // A source that isn't named or isn't muted is passed over; nothing here unmutes.
            if (!sources[this.nameOf(track)]?.muted) {
                continue;
            }
            // False means it was already muted or disposed, so listeners don't hear of it twice.
            // The track has told its own listeners by now; this event adds who did it.
            if (track.muteFromOutside()) {
                this.conference.emit(on.TRACK_MUTE_CHANGED, track, this.conference.find(by));
            }
        }
    }
}

/**
 * A picture of this moment: later mutes reach the room through tellMuted, not through this record.
 */
function describe(track: LocalTrack): SourceRecord {
    return {
        type: track.getType(),
        videoType: track.getVideoType(),
        muted: track.isMuted(),
        streamId: track.getStreamId()
    };
}
