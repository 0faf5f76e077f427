import type { VirelConference } from 'lib-virel-meet';

import { observeJoinedConference } from '../conference/functions';
import { VirelConferenceEvents } from '../lib-virel-meet';
import type { Observer, Store } from '../redux/types';
import { participantUpdated } from './actions';
import type { Participant } from './types';

/** Somebody's property, as the library tells it: mostly as text. */
interface Property {
    conference: VirelConference;
    id: string;
    value: unknown;
}

export const isTrue = (value: unknown) => String(value) === 'true';

/**
 * An observer that hears what others say of themselves under that name. Those who are there already said it before the
 * user came.
 */
export const hearProperty = (name: string, hear: (property: Property, store: Store) => void): Observer =>
    observeJoinedConference((conference, store) => {
        for (const participant of conference?.getParticipants() ?? []) {
            const value = participant.getProperty(name);

            if (conference && value !== undefined) {
                hear({ conference, id: participant.getId(), value }, store);
            }
        }
        conference?.on(VirelConferenceEvents.PARTICIPANT_PROPERTY_CHANGED, (participant, changed, _, value) => {
            if (changed === name) {
                hear({ conference, id: participant.getId(), value }, store);
            }
        });
    });

/** The same, where nothing follows but fields of the participant's record. */
export const keepProperty = (name: string, fields: (value: unknown) => Partial<Participant>): Observer =>
    hearProperty(name, ({ conference, id, value }, { dispatch }) => {
        dispatch(participantUpdated({ conference, id, ...fields(value) }));
    });
