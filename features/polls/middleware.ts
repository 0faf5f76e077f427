/*
 * Turns the room's poll messages into store actions: a new poll, an answer to one, and a batch of
 * older polls. The handlers read the state through getState at the moment they need it, since an
 * earlier message, or an earlier record of the same batch, may have changed it. A poll stays with
 * whoever asked it first, and old polls only fill gaps. The user's own votes are followed here
 * too, until the room brings them back.
 */
import { arePollsDisabled, observeCurrentConference } from '../base/conference/functions';
import { hearMessage } from '../base/conference/messages';
import { getLocalParticipant, getOwnIds } from '../base/participants/functions';
import type { Observer } from '../base/redux/types';
import { playSound } from '../base/sounds/actions';
import { showNotification } from '../notifications/actions';
import { NOTIFICATION_TIMEOUT_TYPE, POLL_NOTIFICATION_ID } from '../notifications/constants';
import { receivePoll, vote } from './actions';
import { COMMAND_ANSWER_POLL, COMMAND_NEW_POLL, COMMAND_OLD_POLLS } from './constants';
import { getPolls, readOldPoll, readPoll, recallVote } from './functions';
import { logger } from './logger';

export const observers: Observer[] = [
    observeCurrentConference((_, { dispatch }) => dispatch({ type: 'CLEAR_POLLS' })),

    hearMessage(COMMAND_NEW_POLL, readPoll, (poll, senderId, { dispatch, getState }) => {
        // When Ben's poll 'p' is known, Chen's 'p' is dropped, while a second 'p' from Ben goes
        // through and starts the poll over.
        const known = getPolls(getState()).polls.find(({ pollId }) => pollId === poll.pollId);

        // A poll is asked anew by whoever asked it first.
        if (arePollsDisabled(getState()) || (known && known.senderId !== senderId)) {
            return;
        }
        dispatch(receivePoll({ ...poll, senderId }));
        // Open polls leave out the sound alone; the notification below comes in either case.
        if (!getPolls(getState()).isOpen) {
            // The user's switch is for messages.
            dispatch(playSound('INCOMING_MSG_SOUND', { heedsUser: false }));
        }
        dispatch(
            showNotification(
                {
                    descriptionKey: 'polls.notification.description',
                    titleKey: 'polls.notification.title',
                    // However many come, they are one piece of news.
                    uid: POLL_NOTIFICATION_ID
                },
                NOTIFICATION_TIMEOUT_TYPE.MEDIUM
            )
        );
    }),

    hearMessage(
        COMMAND_ANSWER_POLL,
        ({ answers, pollId }) =>
            typeof pollId === 'string' && Array.isArray(answers)
                ? { answers: answers.map(answer => answer === true), pollId }
                : undefined,
        ({ answers, pollId }, voterId, { dispatch, getState }) => {
            if (voterId && !arePollsDisabled(getState())) {
                dispatch({ type: 'RECEIVE_ANSWER', answers, pollId, voterId });
            }
            // This stands outside the check above, so the user's vote leaves votesUnderway even if
            // polls were disabled in the meantime.
            if (voterId === getLocalParticipant(getState())?.id) {
                dispatch({ type: 'VOTE_ARRIVED', pollId });
            }
        }
    ),

    hearMessage(
        COMMAND_OLD_POLLS,
        ({ polls }) => (Array.isArray(polls) ? polls : undefined),
        (polls, _, { dispatch, getState }) => {
            if (arePollsDisabled(getState())) {
                return;
            }
            for (const record of polls) {
                const poll = readOldPoll(record);

                // An unreadable record is skipped and the loop goes on with the next. The list of
                // polls is read again for each record, so an id that comes twice in one batch is
                // added once.
                if (!poll) {
                    logger.warn('Invalid old poll data');
                } else if (getPolls(getState()).polls.every(({ pollId }) => pollId !== poll.pollId)) {
                    const recalled = recallVote(poll, getOwnIds(getState()));
                    const lostVote = getPolls(getState()).votesUnderway[poll.pollId];

                    // Nobody may change with it what is known already.
                    dispatch(receivePoll(recalled));
                    // A vote goes out again only if the recalled poll shows none of the user's.
                    // Otherwise it would count twice, under the former id and under the present
                    // one.
                    if (lostVote && !recalled.lastVote) {
                        dispatch(vote(poll.pollId, lostVote));
                    }
                }
            }
        }
    )
];
