/*
 * Holds who is remote and in which order, who of them is on screen, and the sizes and volumes that
 * go with them. The visible set is derived: the cases that change the list or the visible range
 * pass through withVisibleParticipants, and a new case that touches either has to do the same.
 * Actions not handled in the first switch go on to reduceWideScreen, which hands back the same
 * object for those it does not know.
 */
import type { Reducer } from '../base/redux/types';
import type { FilmstripState } from './types';

/**
 * Both indices are 0 and the end is inclusive, so the first remote participant counts as visible
 * before a list has reported anything.
 */
const INITIAL_STATE: FilmstripState = {
    activeParticipants: [],
    enabled: true,
    horizontalViewDimensions: {},
    isResizing: false,
    participantsVolume: {},
    remoteParticipants: [],
    screenshareFilmstripDimensions: {},
    screenshareFilmstripParticipantId: null,
    stageFilmstripDimensions: {},
    tileViewDimensions: {},
    topPanelHeight: { current: null, userSet: null },
    topPanelVisible: true,
    verticalViewDimensions: {},
    visible: true,
    visibleParticipantsEndIndex: 0,
    visibleParticipantsStartIndex: 0,
    visibleRemoteParticipants: new Set(),
    width: { current: null, userSet: null }
};

export const reducer: Reducer<FilmstripState> = (state = INITIAL_STATE, action) => {
    switch (action.type) {
        case 'SET_FILMSTRIP_ENABLED':
            return { ...state, enabled: action.enabled };
        case 'SET_FILMSTRIP_VISIBLE':
            return { ...state, visible: action.visible };
        // The range stays while the people in it change: with places 0 to 1, going from a, b, c to
        // c, a, b makes c and a visible.
        case 'SET_REMOTE_PARTICIPANTS':
            return withVisibleParticipants({ ...state, remoteParticipants: action.participants });
        case 'SET_VISIBLE_REMOTE_PARTICIPANTS':
            return withVisibleParticipants({
                ...state,
                visibleParticipantsEndIndex: action.endIndex,
                visibleParticipantsStartIndex: action.startIndex
            });
        case 'SET_TILE_VIEW_DIMENSIONS':
            return { ...state, tileViewDimensions: action.dimensions };
        case 'SET_VOLUME':
            return {
                ...state,
                participantsVolume: { ...state.participantsVolume, [action.participantId]: action.volume }
            };
        case 'PARTICIPANT_LEFT': {
            const { id } = action.participant;
            // Takes the volume of whoever left out of the record, so that it does not linger under
            // their id.
            const { [id]: _, ...participantsVolume } = state.participantsVolume;
            const remoteParticipants = state.remoteParticipants.filter(each => each !== id);

            // Those behind move up: with places 0 to 1 of a, b, c, once a has left, b and c are
            // visible.
            return withVisibleParticipants({ ...state, participantsVolume, remoteParticipants });
        }
        default:
            return reduceWideScreen(state, action);
    }
};

/**
 * slice leaves out its end, hence the 1 added to the inclusive index. A range reaching past the
 * list is cut short: 4 to 9 of seven people gives three, and one wholly behind the list gives an
 * empty set. The set is new each time, even with the same ids in it.
 */
function withVisibleParticipants(state: FilmstripState): FilmstripState {
    const { remoteParticipants, visibleParticipantsEndIndex, visibleParticipantsStartIndex } = state;

    return {
        ...state,
        visibleRemoteParticipants: new Set(
            remoteParticipants.slice(visibleParticipantsStartIndex, visibleParticipantsEndIndex + 1)
        )
    };
}

/** Phones never send these. */
const reduceWideScreen = (state: FilmstripState, action: Parameters<typeof reducer>[1]): FilmstripState => {
    switch (action.type) {
        case 'SET_HORIZONTAL_VIEW_DIMENSIONS':
            return { ...state, horizontalViewDimensions: action.dimensions };
        case 'SET_VERTICAL_VIEW_DIMENSIONS':
            return { ...state, verticalViewDimensions: action.dimensions };
        case 'SET_STAGE_FILMSTRIP_DIMENSIONS':
            return { ...state, stageFilmstripDimensions: action.dimensions };
        case 'SET_SCREENSHARING_TILE_DIMENSIONS':
            return { ...state, screenshareFilmstripDimensions: action.dimensions };
        // Only the current height changes here, so what the user chose stays in userSet; the
        // user's own action below sets both. The two widths work the same way.
        case 'SET_FILMSTRIP_HEIGHT':
            return { ...state, topPanelHeight: { ...state.topPanelHeight, current: action.height } };
        case 'SET_USER_FILMSTRIP_HEIGHT':
            return { ...state, topPanelHeight: { current: action.height, userSet: action.height } };
        case 'SET_FILMSTRIP_WIDTH':
            return { ...state, width: { ...state.width, current: action.width } };
        case 'SET_USER_FILMSTRIP_WIDTH':
            return { ...state, width: { current: action.width, userSet: action.width } };
        case 'SET_USER_IS_RESIZING':
            return { ...state, isResizing: action.resizing };
        case 'SET_STAGE_PARTICIPANTS':
            return { ...state, activeParticipants: action.queue };
        case 'REMOVE_STAGE_PARTICIPANT':
            return {
                ...state,
                activeParticipants: state.activeParticipants.filter(
                    ({ participantId }) => participantId !== action.participantId
                )
            };
        case 'CLEAR_STAGE_PARTICIPANTS':
            return { ...state, activeParticipants: [] };
        case 'SET_TOP_PANEL_VISIBILITY':
            return { ...state, topPanelVisible: action.visible };
        case 'SET_SCREENSHARE_FILMSTRIP_PARTICIPANT':
            return { ...state, screenshareFilmstripParticipantId: action.participantId };
        default:
            // The same object means no change to whoever compares by reference.
            return state;
    }
};
