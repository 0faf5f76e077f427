/*
 * Exports undefined under the type of the library's createLocalTracks.
 */
import type { VirelMeetLibrary } from '../library';

export const createLocalTracks = undefined as unknown as VirelMeetLibrary['createLocalTracks'];
