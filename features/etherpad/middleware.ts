/*
 * Turns the meeting's etherpad command into a document address in the store. A change of
 * conference clears it first, so that no document is carried into another meeting.
 */
import { observeCurrentConference } from '../base/conference/functions';
import { hearCommand } from '../base/conference/messages';
import type { Observer } from '../base/redux/types';
import { resolveDocument } from './functions';

export const observers: Observer[] = [
    observeCurrentConference((_, { dispatch }) => dispatch({ type: 'SET_DOCUMENT_URL' })),
    hearCommand(
        'etherpad',
        ({ value }) => value,
        (name, _, { dispatch, getState }) =>
            dispatch({ type: 'SET_DOCUMENT_URL', documentUrl: resolveDocument(getState(), name) })
    )
];
