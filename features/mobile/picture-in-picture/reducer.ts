/*
 * Keeps whether the meeting's own screen is in front, which isSmallWindowAllowed reads.
 */
import type { Reducer, RootState } from '../../base/redux/types';

const INITIAL_STATE: RootState['features/mobile/picture-in-picture'] = { isMeetingInFront: false };

export const reducer: Reducer<RootState['features/mobile/picture-in-picture']> = (state = INITIAL_STATE, action) => {
    switch (action.type) {
        case 'CONFERENCE_FOCUSED':
            // Replaces the whole slice, so a field added to it would have to be carried over here.
            return { isMeetingInFront: true };
        case 'CONFERENCE_BLURRED':
            return { isMeetingInFront: false };
        default:
            return state;
    }
};
