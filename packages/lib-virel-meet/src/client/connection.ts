import type { VirelMeetLibrary } from '../library';

export const VirelConnection = undefined as unknown as VirelMeetLibrary['VirelConnection'];
