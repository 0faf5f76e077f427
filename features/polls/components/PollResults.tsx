/*
 * Draws the standing of one poll: a count, a percentage and a bar for each answer, and the voters'
 * names if asked for. The numbers are worked out anew from the voter lists at each drawing, so a
 * vote that arrives needs no counter to be kept in step. From here the user can go back to the
 * answer form unless the vote is final.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { createPollEvent } from '../../analytics/events';
import { sendAnalytics } from '../../analytics/functions';
import { getParticipantDisplayName } from '../../base/participants/functions';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import { AppTheme } from '../../base/theme/constants';
import { ThemedButton } from '../../base/ui/components/ThemedButton';
import { BUTTON_MODES, BUTTON_TYPES } from '../../base/ui/constants';
import { setVoteChanging } from '../actions';
import { countVotes } from '../functions';
import type { Poll } from '../types';
import { PollHeader } from './PollHeader';

const { palette, shape, spacing, typography } = AppTheme;

/** How a poll stands, and on request who chose what. */
export function PollResults({ poll }: { poll: Poll }) {
    const { t } = useTranslation();
    const dispatch = useDispatch();
    // Belongs to this one poll and is lost when the answer form takes the place of the results, so
    // the names are hidden again after a change of vote.
    const [showsVoters, setShowsVoters] = useState(false);
    // Same order as the answers, so both share an index. Percentages are of distinct voters: if
    // Ann picks both answers and Ben only the first, that is 2 of 2 and 1 of 2, so 100% and 50%.
    // With no voters each is 0.
    const votes = countVotes(poll.answers);

    // Names appear only under answers that have voters. A vote is final when recallVote finds it
    // under an earlier id of the user: with own ids a and b, a vote by a can no longer be changed,
    // while one by b alone can. Without a lastVote, as after skipping, the button offers a first
    // vote instead of a change.
    return (
        <>
            <PollHeader {...poll} />
            {poll.answers.map(({ name, voters }, index) => (
                // biome-ignore lint/suspicious/noArrayIndexKey: an answer is known by its position
                <View key={index} style={styles.answer}>
                    <View style={styles.line}>
                        <Text style={styles.name}>{name}</Text>
                        <Text style={styles.votes}>
                            ({votes[index].count}) {votes[index].percent}%
                        </Text>
                    </View>
                    <View style={styles.track}>
                        <View style={[styles.bar, { width: `${votes[index].percent}%` }]} />
                    </View>
                    {showsVoters && voters.length > 0 && (
                        <View style={styles.voters}>
                            {voters.map(id => (
                                <Voter id={id} key={id} />
                            ))}
                        </View>
                    )}
                </View>
            ))}
            {poll.isVoteFinal && <Text style={styles.final}>{t('polls.results.voteIsFinal')}</Text>}
            <View style={styles.buttons}>
                <ThemedButton
                    labelKey={`polls.results.${showsVoters ? 'hide' : 'show'}DetailedResults`}
                    mode={BUTTON_MODES.TEXT}
                    onClick={() => {
                        sendAnalytics(createPollEvent('vote.detailsViewed'));
                        setShowsVoters(!showsVoters);
                    }}
                    style={styles.button}
                    type={BUTTON_TYPES.PRIMARY}
                />
                {!poll.isVoteFinal && (
                    <ThemedButton
                        labelKey={`polls.results.${poll.lastVote ? 'changeVote' : 'vote'}`}
                        mode={BUTTON_MODES.TEXT}
                        onClick={() => {
                            // Sends no vote and withdraws none. If the user skips in the form,
                            // skipVote just sets this back to false, and the earlier vote stands.
                            dispatch(setVoteChanging(poll.pollId, true));
                            sendAnalytics(createPollEvent('vote.changed'));
                        }}
                        style={styles.button}
                        type={BUTTON_TYPES.PRIMARY}
                    />
                )}
            </View>
        </>
    );
}

/**
 * A component of its own because hooks may not be called in a loop whose length changes, and the
 * number of voters does.
 */
const Voter = ({ id }: { id: string }) => (
    <Text style={styles.voter}>{useSelector(state => getParticipantDisplayName(state, id))}</Text>
);

/**
 * The name takes the free width, so long answers wrap and the votes stay at the right edge. Bar
 * and track share height and radius, and the track clips the bar.
 */
const styles = StyleSheet.create({
    answer: {
        gap: spacing[1],
        marginBottom: spacing[3]
    },
    bar: {
        backgroundColor: palette.action01,
        borderRadius: 3,
        height: 6
    },
    button: {
        flex: 1,
        paddingHorizontal: 0
    },
    buttons: {
        flexDirection: 'row',
        gap: spacing[2],
        marginBottom: -spacing[2]
    },
    final: {
        ...typography.bodyShortRegular,
        color: palette.text02
    },
    line: {
        flexDirection: 'row',
        gap: spacing[3],
        justifyContent: 'space-between'
    },
    name: {
        ...typography.bodyShortRegular,
        color: palette.text01,
        flex: 1
    },
    track: {
        backgroundColor: '#ccc',
        borderRadius: 3,
        height: 6,
        overflow: 'hidden'
    },
    voter: {
        ...typography.bodyShortRegular,
        color: palette.text02
    },
    voters: {
        backgroundColor: palette.ui03,
        borderRadius: shape.borderRadius,
        padding: spacing[2]
    },
    votes: {
        ...typography.bodyShortBold,
        color: palette.text01
    }
});
