/*
 * Forgets the transcriber when the current conference changes.
 */
import { observeCurrentConference } from '../base/conference/functions';

export const observers = [observeCurrentConference((_, { dispatch }) => dispatch({ type: 'CLEAR_TRANSCRIPTION' }))];
