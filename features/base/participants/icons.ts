import { IconPhoneRinging, IconWhiteboard } from '../icons/constants';

/** Pictures of participants that aren't people at a screen. */
export const SEPWICK_PARTICIPANT_ICON = IconPhoneRinging;
export const WHITEBOARD_PARTICIPANT_ICON = IconWhiteboard;
