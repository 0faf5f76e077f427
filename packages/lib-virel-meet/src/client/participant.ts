/*
 * Wraps the record of one other person in the getters that an application reads. Nearly all of
 * them look into the record at the time of the call, so altering that same object changes the
 * answers without a new instance. The tracks and the mark of having been replaced are kept beside
 * it, and the roster writes both.
 */
import type { ParticipantRecord } from '../protocol';
import type { MediaType, Role, SourceInfo, VirelParticipant } from '../types';
import type { RemoteTrack } from './remoteTrack';

/** What the room told of somebody, kept current by the conference. */
export class Participant implements VirelParticipant {
    readonly tracks = new Map<string, RemoteTrack>();
    replaced = false;

    constructor(
        readonly record: ParticipantRecord,
        private readonly roomJid: string
    ) {}

    get _id(): string {
        return this.record.id;
    }

    get name(): string | undefined {
        return this.record.name;
    }

    getId = (): string => this.record.id;
    getJid = (): string => `${this.roomJid}/${this.record.id}`;
    getDisplayName = (): string | undefined => this.record.name;
    getRole = (): Role => this.record.role;
    isModerator = (): boolean => this.record.role === 'moderator';
    getStatus = (): string | undefined => this.record.status;
    getBotType = (): string | undefined => this.record.botType;
    getProperty = (name: string): string | undefined => this.record.properties[name];
    /**
     * A copy, so a caller can go through it while tracks are added or dropped.
     */
    getTracks = (): RemoteTrack[] => [...this.tracks.values()];
    getFeatures = async (): Promise<Set<string>> => new Set();
    isHidden = (): boolean => Boolean(this.record.hidden);
    isHiddenFromRecorder = (): boolean => false;
    isReplacing = (): boolean => Boolean(this.record.replacing);
    isReplaced = (): boolean => this.replaced;

    /**
     * Regroups the flat record by media type, then by name: two audio sources and one video source
     * become two inner maps with two entries and one. A type without sources has no inner map.
     */
    getSources(): Map<MediaType, Map<string, SourceInfo>> {
        const sources = new Map<MediaType, Map<string, SourceInfo>>();
        for (const [name, { type, muted, videoType }] of Object.entries(this.record.sources)) {
            if (!sources.has(type)) {
                sources.set(type, new Map());
            }
            sources.get(type)?.set(name, { muted, videoType });
        }
        return sources;
    }
}
