/*
 * Draws the two tabs that switch between chat and polls, each with its label and, while it isn't
 * the focused one, a counter. Which tab is focused lives in the store: a press dispatches
 * setIsPollsTabFocused, and the new state comes back through the selector to both tabs. So the two
 * can't both look focused.
 */
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet, Text, View } from 'react-native';

import { useDispatch, useSelector } from '../../base/redux/hooks';
import { AppTheme } from '../../base/theme/constants';
import { getUnreadPollCount } from '../../polls/functions';
import { setIsPollsTabFocused } from '../actions';
import { getChat, getUnreadCount } from '../functions';

const { palette, spacing, typography } = AppTheme;

/** Each tab tells how much there is to read behind it. */
export function ChatTabs() {
    const showsPolls = useSelector(state => getChat(state).isPollsTabFocused);
    // Messages stand newest first, and those before the last read one count, without reactions.
    // With five messages and the third one last read, this is at most 2; if that one isn't found,
    // the whole list counts.
    const unread = useSelector(getUnreadCount);
    const unreadPolls = useSelector(getUnreadPollCount);

    return (
        <View accessibilityRole='tablist' style={styles.tabs}>
            <Tab count={unread} isFocused={!showsPolls} labelKey='chat.tabs.chat' polls={false} />
            <Tab count={unreadPolls} isFocused={showsPolls} labelKey='chat.tabs.polls' polls />
        </View>
    );
}

interface TabProps {
    count: number;
    isFocused: boolean;
    /**
     * Serves as the translation key and as the test ID too, so a change here also changes how
     * tests find the tab.
     */
    labelKey: string;
    /**
     * What a press stores as the focused tab: true for polls, false for chat. It doesn't tell
     * whether this tab is focused now; isFocused does.
     */
    polls: boolean;
}

/**
 * The counter is left out at 0 and on the focused tab. 99 is shown as it is, 100 becomes 99+.
 */
function Tab({ count, isFocused, labelKey, polls }: TabProps) {
    const { t } = useTranslation();
    const dispatch = useDispatch();

    return (
        <Pressable
            accessibilityRole='tab'
            accessibilityState={{ selected: isFocused }}
            onPress={() => dispatch(setIsPollsTabFocused(polls))}
            style={[styles.tab, isFocused && styles.focused]}
            testID={labelKey}
        >
            <Text style={[styles.label, isFocused && styles.focusedLabel]}>{t(labelKey)}</Text>
            {!isFocused && count > 0 && (
                <View style={styles.counter}>
                    <Text style={styles.count}>{count > 99 ? '99+' : count}</Text>
                </View>
            )}
        </Pressable>
    );
}

/**
 * The tab has a transparent border of the same width as the focused one, so focus changes only its
 * colour and the label doesn't move. The counter is a circle of 20 for a short number, since its
 * radius is half its height, and grows sideways for a longer one.
 */
const styles = StyleSheet.create({
    count: {
        ...typography.labelBold,
        color: palette.text04
    },
    counter: {
        alignItems: 'center',
        backgroundColor: palette.warning02,
        borderRadius: 10,
        height: 20,
        justifyContent: 'center',
        minWidth: 20,
        paddingHorizontal: spacing[1]
    },
    focused: {
        borderBottomColor: palette.link01Active
    },
    focusedLabel: {
        color: palette.text01
    },
    label: {
        ...typography.bodyShortBold,
        color: palette.text03
    },
    tab: {
        alignItems: 'center',
        borderBottomColor: 'transparent',
        borderBottomWidth: 2,
        flex: 1,
        flexDirection: 'row',
        gap: spacing[2],
        height: spacing[7],
        justifyContent: 'center'
    },
    tabs: {
        backgroundColor: palette.ui01,
        borderBottomColor: palette.ui04,
        borderBottomWidth: StyleSheet.hairlineWidth,
        flexDirection: 'row'
    }
});
