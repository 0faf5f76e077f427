import { getConferenceState, getCurrentConference, observeMeeting } from '../base/conference/functions';
import { hearCommand } from '../base/conference/messages';
import { pinParticipant } from '../base/participants/actions';
import {
    getParticipantById,
    getPinnedParticipant,
    isLocalParticipantModerator,
    isParticipantModerator
} from '../base/participants/functions';
import { observe } from '../base/redux/functions';
import type { Middleware, RootState, Store } from '../base/redux/types';
import { setFilmstripVisible } from '../filmstrip/actions';
import { setTileView } from '../video-layout/actions';
import { shouldDisplayTileView } from '../video-layout/functions';
import { setFollowMeModerator, setFollowMeState } from './actions';
import { FOLLOW_ME_COMMAND } from './constants';
import { isFollowMeActive } from './functions';
import { findChanges } from './layout';
import { logger } from './logger';
import type { FollowMeAttributes } from './types';

/** How long somebody is waited for who shall be pinned and isn't there yet. */
const PIN_TIMEOUT = 31_000;
const PIN_INTERVAL = 1000;

let pinning: ReturnType<typeof setTimeout> | undefined;

const stopPinning = () => clearTimeout(pinning);

/** While the layout changes because somebody else's did: two moderators must not answer each other without end. */
let isFollowing = false;

function whileFollowing(change: () => void) {
    isFollowing = true;
    try {
        change();
    } finally {
        isFollowing = false;
    }
}

/** The one to pin may arrive after the command. */
function pinWhenKnown(store: Store, id: string, timeLeft = PIN_TIMEOUT) {
    stopPinning();
    if (getParticipantById(store.getState(), id)) {
        whileFollowing(() => store.dispatch(pinParticipant(id)));
    } else if (timeLeft > 0) {
        pinning = setTimeout(() => pinWhenKnown(store, id, timeLeft - PIN_INTERVAL), PIN_INTERVAL);
    }
}

export const middleware: Middleware =
    ({ dispatch, getState }) =>
    next =>
    action => {
        switch (action.type) {
            case 'CONFERENCE_WILL_LEAVE':
                stopPinning();
                dispatch(setFollowMeModerator());
                break;
            case 'PARTICIPANT_LEFT':
                if (action.participant.id === getState()['features/follow-me'].moderator) {
                    dispatch(setFollowMeModerator());
                }
                break;
        }

        return next(action);
    };

/** Only moderators, and for a recorder also one whom it doesn't see among the participants. */
function mayLead(state: RootState, id: string): boolean {
    const sender = getParticipantById(state, id);

    if (sender) {
        if (!sender.local && !isParticipantModerator(sender)) {
            logger.warn('Received follow-me command not from moderator');
        }

        return !sender.local && isParticipantModerator(sender);
    }
    const hidden = getCurrentConference(state)?.getParticipantById(id);
    const isAccepted =
        Boolean(state['features/base/config'].iAmRecorder) &&
        isParticipantModerator({ role: hidden?.getRole() }) &&
        Boolean(hidden?.isHiddenFromRecorder());

    if (!isAccepted) {
        logger.warn('Something went wrong with follow-me command');
    }

    return isAccepted;
}

function follow(attributes: FollowMeAttributes, id: string, store: Store) {
    const { dispatch, getState } = store;
    const state = getState();

    if (!mayLead(state, id)) {
        return;
    }
    if (attributes.off) {
        stopPinning();
        dispatch(setFollowMeModerator());

        return;
    }
    if (!isFollowMeActive(state)) {
        dispatch(setFollowMeModerator(id));
    }
    const { filmstripVisible, pinned, tileView } = findChanges(
        attributes,
        state['features/follow-me'].state,
        getPinnedParticipant(state)?.id
    );

    dispatch(setFollowMeState(attributes));
    whileFollowing(() => {
        if (filmstripVisible !== undefined) {
            dispatch(setFilmstripVisible(filmstripVisible));
        }
        if (tileView !== undefined) {
            dispatch(setTileView(tileView));
        }
        if (pinned === null) {
            stopPinning();
            dispatch(pinParticipant());
        }
    });
    if (pinned) {
        pinWhenKnown(store, pinned);
    }
}

/** Shows everybody the meeting as this moderator sees it. */
function publish({ getState }: Store, isOff = false) {
    const state = getState();
    const conference = getCurrentConference(state);
    const { followMeEnabled } = getConferenceState(state);

    if (!conference || !isLocalParticipantModerator(state)) {
        return;
    }
    if (isOff) {
        // Who comes later would still get the last layout.
        conference.removeCommand(FOLLOW_ME_COMMAND);
        conference.sendCommandOnce(FOLLOW_ME_COMMAND, { attributes: { off: true } });
    } else if (isFollowing && followMeEnabled) {
        // The layout that holds now is the other one's.
        conference.removeCommand(FOLLOW_ME_COMMAND);
    } else if (followMeEnabled) {
        conference.sendCommand(FOLLOW_ME_COMMAND, {
            attributes: {
                filmstripVisible: state['features/filmstrip'].visible,
                nextOnStage: getPinnedParticipant(state)?.id,
                sharedDocumentVisible: false,
                tileViewEnabled: shouldDisplayTileView(state)
            }
        });
    }
}

/** The one who is followed has lost the right to lead, and with it the way to end this. */
function hasLostRight(state: RootState): boolean {
    const leader = getParticipantById(state, state['features/follow-me'].moderator ?? '');

    return leader !== undefined && !isParticipantModerator(leader);
}

export const observers = [
    // A moderator may have hidden it, and the user would hide it from others in a meeting of their own.
    observeMeeting((_, { dispatch }) => dispatch(setFilmstripVisible(true))),
    hearCommand(FOLLOW_ME_COMMAND, ({ attributes }): FollowMeAttributes => attributes, follow),
    observe(hasLostRight, (isOver, { dispatch }) => {
        if (isOver) {
            stopPinning();
            dispatch(setFollowMeModerator());
        }
    }),
    observe(
        state => Boolean(getConferenceState(state).followMeEnabled),
        (isOn, store) => publish(store, !isOn)
    ),
    // Another room of the meeting doesn't know the layout yet.
    observe(
        state => isLocalParticipantModerator(state) && getConferenceState(state).conference,
        (_, store) => publish(store)
    ),
    observe(
        state => getPinnedParticipant(state)?.id,
        (_, store) => publish(store)
    ),
    observe(
        state => state['features/filmstrip'].visible,
        (_, store) => publish(store)
    ),
    observe(shouldDisplayTileView, (_, store) => publish(store))
];
