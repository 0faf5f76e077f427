/*
 * Draws one participant from the id alone: getFacts gathers what the entry shows from several
 * parts of the state, and a press opens the menu for that id. The list thus passes strings and
 * need not redraw its rows when a participant changes.
 */
import { memo } from 'react';
import { shallowEqual } from 'react-redux';
import { ParticipantEntry } from '../../base/participants/components/ParticipantEntry';
import {
    getParticipantById,
    getParticipantDisplayName,
    hasRaisedHand,
    isParticipantModerator
} from '../../base/participants/functions';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import type { RootState } from '../../base/redux/types';
import { showParticipantMenu } from '../../video-menu/actions';
import { getParticipantAudioMediaState, getParticipantVideoMediaState } from '../functions';

/**
 * Returns a new object at each call, so it needs shallowEqual in the selector. A field that was
 * itself a new object each time would redraw the row at every change of the store.
 */
function getFacts(state: RootState, id: string) {
    const participant = getParticipantById(state, id);

    return {
        audioMediaState: getParticipantAudioMediaState(participant, state),
        disableModeratorIndicator: state['features/base/config'].disableModeratorIndicator,
        displayName: getParticipantDisplayName(state, id),
        isModerator: isParticipantModerator(participant),
        local: participant?.local,
        raisedHand: hasRaisedHand(participant),
        videoMediaState: getParticipantVideoMediaState(participant, state)
    };
}

/** Somebody in the meeting. The row redraws when this participant changes, whoever else does. */
export const MeetingParticipantRow = memo(function MeetingParticipantRow({ id }: { id: string }) {
    const dispatch = useDispatch();
    const facts = useSelector(state => getFacts(state, id), shallowEqual);

    return (
        <ParticipantEntry
            {...facts}
            onPress={() => dispatch(showParticipantMenu(id))}
            participantId={id}
            testID={`participant-${id}`}
        />
    );
});
