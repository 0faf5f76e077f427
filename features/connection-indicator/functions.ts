/*
 * Compares a track's streaming status with one value; a missing track or status makes both checks
 * false, so neither is the other's opposite.
 */
import { VirelTrackStreamingStatus } from '../base/lib-virel-meet';
import type { Track } from '../base/tracks/types';

export const isTrackStreamingStatusActive = (track?: Track): boolean =>
    track?.streamingStatus === VirelTrackStreamingStatus.ACTIVE;

export const isTrackStreamingStatusInactive = (track?: Track): boolean =>
    track?.streamingStatus === VirelTrackStreamingStatus.INACTIVE;
