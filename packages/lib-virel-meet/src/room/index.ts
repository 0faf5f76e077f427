export { destroyReasons } from '../constants';
export { errors, VirelError } from '../errors';
export { MAX_FRAME, WILL_RETURN } from '../protocol';
export { Brake } from './brake';
export type { Identity } from './line';
export { createMemoryTransport, type MemoryTransport } from './memory';
export { askForPromotion, playParticipant, setVisitors, transcribe } from './played';
export { Room, type RoomSettings } from './room';
export { type Caller, RoomService, type RoomServiceOptions } from './service';
