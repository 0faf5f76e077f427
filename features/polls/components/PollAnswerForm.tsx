import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { createPollEvent } from '../../analytics/events';
import { sendAnalytics } from '../../analytics/functions';
import { useDispatch } from '../../base/redux/hooks';
import { AppTheme } from '../../base/theme/constants';
import { ThemedButton } from '../../base/ui/components/ThemedButton';
import { ToggleSwitch } from '../../base/ui/components/ToggleSwitch';
import { BUTTON_TYPES } from '../../base/ui/constants';
import { skipVote, vote } from '../actions';
import type { Poll } from '../types';
import { PollHeader } from './PollHeader';

const { palette, spacing, typography } = AppTheme;

/** Takes the user's choice of one answer or several. */
export function PollAnswerForm({ poll }: { poll: Poll }) {
    const dispatch = useDispatch();
    const [picked, setPicked] = useState(poll.lastVote ?? []);
    // A poll that is asked anew may have other answers.
    const chosen = poll.answers.map((_, index) => picked[index] ?? false);
    const pick = (index: number, checked: boolean) => {
        setPicked(chosen.with(index, checked));
        sendAnalytics(createPollEvent('vote.checked'));
    };

    return (
        <>
            <PollHeader {...poll} />
            {poll.answers.map(({ name }, index) => (
                // biome-ignore lint/suspicious/noArrayIndexKey: an answer is known by its position
                <View key={index} style={styles.answer}>
                    <ToggleSwitch
                        accessibilityLabel={name}
                        checked={chosen[index]}
                        onChange={checked => pick(index, checked)}
                        testID='poll.answer'
                    />
                    <Text onPress={() => pick(index, !chosen[index])} style={styles.name}>
                        {name}
                    </Text>
                </View>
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
        alignItems: 'center',
        flexDirection: 'row',
        gap: spacing[3],
        minHeight: 40
    },
    button: {
        flex: 1,
        paddingHorizontal: spacing[1]
    },
    buttons: {
        flexDirection: 'row',
        gap: spacing[3],
        marginTop: spacing[3]
    },
    name: {
        ...typography.bodyShortRegularLarge,
        color: palette.text01,
        flex: 1
    }
});
