/*
 * Lays out the chat and, unless polls are disabled, the polls, with both panes mounted and one of
 * them hidden by style. Navigation focus, a current conference and the whiteboard together decide
 * whether the screen is seen, and at most one pane is told that it is visible. The private
 * recipient hangs on focus and conference alone: the effect's cleanup clears it when either ends
 * or the screen unmounts.
 */
import { useIsFocused } from '@react-navigation/native';
import { useEffect, useSyncExternalStore } from 'react';
import { StyleSheet, View } from 'react-native';

import { arePollsDisabled, getCurrentConference } from '../../base/conference/functions';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import { isLow } from '../../base/responsive-ui/functions';
import { ScreenContainer } from '../../base/ui/components/ScreenContainer';
import { rootNavigationRef } from '../../mobile/navigation/rootNavigation';
import { PollsPane } from '../../polls/components/PollsPane';
import { isWhiteboardInFront } from '../../whiteboard/functions';
import { setPrivateMessageRecipient } from '../actions';
import { getChat } from '../functions';
import { ChatPane } from './ChatPane';
import { ChatTabs } from './ChatTabs';

/**
 * Stands outside the component to stay the same function, as useSyncExternalStore subscribes anew
 * whenever it gets another one. It hands back what addListener returns, which ends the
 * subscription.
 */
const followRoot = (listener: () => void) => rootNavigationRef.addListener('state', listener);

/** What people write to each other, and beside it their polls. */
export function ChatScreen() {
    const dispatch = useDispatch();
    const isInConference = useSelector(state => Boolean(getCurrentConference(state)));
    const isFocused = useIsFocused() && isInConference;
    // The hook comes before isFocused so that && can't skip it. A whiteboard in front makes this
    // false but leaves isFocused alone, so the private recipient outlasts it.
    const isSeen = !useSyncExternalStore(followRoot, isWhiteboardInFront) && isFocused;
    const low = useSelector(isLow);
    const hasPolls = !useSelector(arePollsDisabled);
    // With polls disabled the chat shows, even if the store still has the polls tab focused.
    const showsPolls = useSelector(state => getChat(state).isPollsTabFocused) && hasPolls;

    // Who is written to alone is so until the chat closes.
    useEffect(() => (isFocused ? () => void dispatch(setPrivateMessageRecipient()) : undefined), [dispatch, isFocused]);

    return (
        <ScreenContainer disableForcedKeyboardDismiss hasBottomTextInput safeAreaInsets={['bottom', 'left', 'right']}>
            {hasPolls && !low && <ChatTabs />}
            {/* Both stay, with whatever the user has begun to write there. */}
            <View style={[styles.pane, showsPolls && styles.hidden]}>
                <ChatPane isVisible={isSeen && !showsPolls} />
            </View>
            {hasPolls && (
                <View style={[styles.pane, !showsPolls && styles.hidden]}>
                    <PollsPane isVisible={isSeen && showsPolls} />
                </View>
            )}
        </ScreenContainer>
    );
}

const styles = StyleSheet.create({
    hidden: {
        display: 'none'
    },
    pane: {
        flex: 1
    }
});
