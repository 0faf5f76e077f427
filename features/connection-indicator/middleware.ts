/*
 * Connects statsEmitter to the joined conference when there is one; an empty value is skipped.
 */
import { observeJoinedConference } from '../base/conference/functions';
import { statsEmitter } from './statsEmitter';

export const observers = [
    observeJoinedConference(conference => conference && statsEmitter.startListeningForStats(conference))
];
