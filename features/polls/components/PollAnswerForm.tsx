/*
 * Shows a poll as a row of toggles and sends the choice on. Ticks live in the component until
 * submit dispatches them as one boolean for each answer, in the order of the answers. Skipping
 * hands the whole poll to skipVote, which needs its changingVote to tell a given up change from a
 * skipped first vote.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { createPollEvent } from '../../analytics/events';
import { sendAnalytics } from '../../analytics/functions';
import { useDispatch } from '../../base/redux/hooks';
import { AppTheme } from '../../base/theme/constants';
import { ThemedButton } from '../../base/ui/components/ThemedButton';
import { ToggleRow } from '../../base/ui/components/ToggleRow';
import { BUTTON_TYPES } from '../../base/ui/constants';
import { skipVote, vote } from '../actions';
import type { Poll } from '../types';
import { PollHeader } from './PollHeader';

const { spacing } = AppTheme;

/** Takes the user's choice of one answer or several. */
export function PollAnswerForm({ poll }: { poll: Poll }) {
    const dispatch = useDispatch();
    // Read only when the form is mounted: a vote being changed starts with its earlier ticks, and
    // a later lastVote does not overwrite what the user has picked since.
    const [picked, setPicked] = useState(poll.lastVote ?? []);
    // A poll that is asked anew may have other answers.
    const chosen = poll.answers.map((_, index) => picked[index] ?? false);
    // Builds on chosen, not picked, so the new list has exactly one entry for each answer and the
    // index is always in range for with(), which would throw otherwise. With picked [true] and
    // three answers, chosen is [true, false, false], and ticking the last gives [true, false,
    // true].
    const pick = (index: number, checked: boolean) => {
        setPicked(chosen.with(index, checked));
        sendAnalytics(createPollEvent('vote.checked'));
    };

    return (
        <>
            <PollHeader {...poll} />
            {poll.answers.map(({ name }, index) => (
                <ToggleRow
                    checked={chosen[index]}
                    // biome-ignore lint/suspicious/noArrayIndexKey: an answer is known by its position
                    key={index}
                    label={name}
                    onChange={checked => pick(index, checked)}
                    style={styles.answer}
                    testID='poll.answer'
                />
            ))}
            <View style={styles.buttons}>
                <ThemedButton
                    labelKey='polls.answer.skip'
                    onClick={() => dispatch(skipVote(poll))}
                    style={styles.button}
                    type={BUTTON_TYPES.SECONDARY}
                />
                <ThemedButton
                    disabled={!chosen.includes(true)}
                    labelKey='polls.answer.submit'
                    onClick={() => dispatch(vote(poll.pollId, chosen))}
                    style={styles.button}
                    type={BUTTON_TYPES.PRIMARY}
                />
            </View>
        </>
    );
}

const styles = StyleSheet.create({
    answer: {
        flexDirection: 'row-reverse'
    },
    button: {
        flex: 1,
        paddingHorizontal: spacing[1]
    },
    buttons: {
        flexDirection: 'row',
        gap: spacing[3],
        marginTop: spacing[3]
    }
});
