/*
 * Gathers what labels and their explanations share: the ids, which are also the keys of the table
 * of explanations, a duration and a colour.
 */
import { ColorPalette } from '../base/theme/constants';

/** How long an explanation stays open. */
export const EXPANDED_LABEL_TIMEOUT = 5000;

export const LABEL_ID_INSECURE_ROOM_NAME = 'insecure-room-name';
export const LABEL_ID_QUALITY = 'quality';
export const LABEL_ID_RAISED_HANDS_COUNT = 'raised-hands-count';
export const LABEL_ID_RECORDING = 'recording';
export const LABEL_ID_STREAMING = 'streaming';

export const AUD_LABEL_COLOR = ColorPalette.green;
