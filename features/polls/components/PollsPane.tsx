/*
 * Switches between the list of polls and the form for a new one, and tells the store while the
 * pane is in sight. The list in turn shows each poll as results or as an answer form, going by its
 * showResults. Leaving the form has one way out, which drops the draft, whether the user sent,
 * cancelled or pressed back.
 */
import { useEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { FlatList, StyleSheet, Text, View } from 'react-native';

import { IconView } from '../../base/icons/components/IconView';
import { IconMessage } from '../../base/icons/constants';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import { isWide } from '../../base/responsive-ui/functions';
import { AppTheme } from '../../base/theme/constants';
import { TapShield } from '../../base/ui/components/TapShield';
import { ThemedButton } from '../../base/ui/components/ThemedButton';
import { BUTTON_TYPES } from '../../base/ui/constants';
import { useBackKey } from '../../base/ui/hooks';
import { setPollDraft, setPollsOpen } from '../actions';
import { getPolls } from '../functions';
import type { Poll } from '../types';
import { PollAnswerForm } from './PollAnswerForm';
import { PollCreate } from './PollCreate';
import { PollResults } from './PollResults';

const { palette, spacing, typography } = AppTheme;

/** The meeting's polls, or the form for a new one. */
export function PollsPane({ isVisible }: { isVisible: boolean }) {
    const dispatch = useDispatch();
    const polls = useSelector(state => getPolls(state).polls);
    // Kept here while the draft is in the store: a pane mounted anew begins with the list, and the
    // form then picks up a draft that was not dropped.
    const [isCreating, setCreating] = useState(false);
    // Called without an argument, setPollDraft clears the draft, so the next form starts empty.
    const leaveForm = () => {
        dispatch(setPollDraft());
        setCreating(false);
    };

    // From the form it leads to the list, not out of the chat.
    useBackKey(leaveForm, isCreating && isVisible);

    // What comes while the user sees the polls is read.
    useEffect(() => {
        if (!isVisible) {
            return undefined;
        }
        dispatch(setPollsOpen(true));

        // Runs when the pane is hidden and also when it is unmounted, so the store does not go on
        // taking polls as seen. The void keeps the result of dispatch from being returned by the
        // cleanup.
        return () => void dispatch(setPollsOpen(false));
    }, [dispatch, isVisible]);

    // The shield stands outside the choice, so one instance lives through the switch and sees its
    // prop change. The one in each poll below is placed the same way.
    return (
        <>
            {isCreating ? (
                <PollCreate onDone={leaveForm} />
            ) : (
                <>
                    <PollsList polls={polls} />
                    <ThemedButton
                        labelKey='polls.create.create'
                        onClick={() => setCreating(true)}
                        style={styles.create}
                        type={BUTTON_TYPES.PRIMARY}
                    />
                </>
            )}
            <TapShield shows={isCreating} />
        </>
    );
}

function PollsList({ polls }: { polls: readonly Poll[] }) {
    const { t } = useTranslation();
    const list = useRef<FlatList<Poll>>(null);
    // Starts with the polls already there, so opening the pane does not scroll. A ref will do, as
    // no drawing depends on it.
    const count = useRef(polls.length);
    const wide = useSelector(isWide);

    // Must stay below the hooks, which have to run in the same number at each drawing.
    if (polls.length === 0) {
        return (
            <View style={styles.empty}>
                {/* A phone held sideways has no room for it. */}
                {!wide && <IconView color={palette.icon03} size={100} src={IconMessage} />}
                <Text style={styles.emptyText}>{t('polls.results.empty')}</Text>
            </View>
        );
    }

    // With taps persisting as "handled", a button in a poll reacts to the first tap even while the
    // keyboard is up.
    return (
        <FlatList
            contentContainerStyle={styles.polls}
            data={polls}
            keyboardShouldPersistTaps='handled'
            keyExtractor={({ pollId }) => pollId}
            // A new poll comes into sight; a vote leaves everything where it is.
            onContentSizeChange={(_, height) => {
                // The size also changes when a vote turns a form into results or names unfold, but
                // then the count is equal. Going from 2 polls to 3 scrolls; a vote among 3 does
                // not.
                if (polls.length > count.current) {
                    // The list's own idea of its end is a guess about what has just come.
                    list.current?.scrollToOffset({ offset: height });
                }
                // Set on a shorter list too, so that after 3 polls became 1, a second one would
                // count as new.
                count.current = polls.length;
            }}
            ref={list}
            renderItem={({ item }) => (
                <View style={styles.poll} testID='poll'>
                    {item.showResults ? <PollResults poll={item} /> : <PollAnswerForm poll={item} />}
                    <TapShield shows={item.showResults} />
                </View>
            )}
            style={styles.list}
        />
    );
}

/**
 * The list takes the height that is left, which keeps the create button below it in view.
 */
const styles = StyleSheet.create({
    create: {
        margin: spacing[3]
    },
    empty: {
        alignItems: 'center',
        flex: 1,
        gap: spacing[3],
        justifyContent: 'center',
        padding: spacing[4]
    },
    emptyText: {
        ...typography.bodyShortRegularLarge,
        color: palette.text03,
        textAlign: 'center'
    },
    list: {
        flex: 1
    },
    poll: {
        backgroundColor: palette.ui02,
        borderColor: palette.ui04,
        borderRadius: 8,
        borderWidth: 1,
        padding: spacing[3]
    },
    polls: {
        gap: spacing[3],
        padding: spacing[3],
        paddingBottom: 0
    }
});
