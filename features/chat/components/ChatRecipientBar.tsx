/*
 * Draws a strip that names the person getRecipient picks from the store, and draws nothing while
 * there is nobody. It keeps no state of its own: its cross only dispatches, and the strip changes
 * or goes when the store does. When that person can no longer be reached, the strip stays, but its
 * text and colour say so.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { IconCloseLarge } from '../../base/icons/constants';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import { AppTheme } from '../../base/theme/constants';
import { ThemedIconButton } from '../../base/ui/components/ThemedIconButton';
import { setLobbyChatActiveState, setPrivateMessageRecipient } from '../actions';
import { getRecipient, getRecipientName, isInMeeting, isReachable } from '../functions';

const { palette, spacing, typography } = AppTheme;

/** Names the one person who reads what the user writes now. */
export function ChatRecipientBar() {
    const { t } = useTranslation();
    const dispatch = useDispatch();
    const inMeeting = useSelector(isInMeeting);
    // While a lobby chat is active, its recipient comes before a private one, so a private
    // recipient may show up again once the lobby chat is over.
    const recipient = useSelector(getRecipient);
    // Nobody chosen counts as reachable, because isReachable takes its argument apart and would
    // throw on undefined.
    const isThere = useSelector(state => !recipient || isReachable(state, recipient));
    const name = useSelector(state => recipient && getRecipientName(state, recipient));

    // This return must stay below the hooks, since React needs the same ones to run on each
    // render.
    if (!recipient) {
        return null;
    }
    const key = recipient.lobby ? 'chat.lobbyChatMessageTo' : 'chat.messageTo';

    // Later styles win, so a lobby recipient who has gone gets the colour of gone.
    return (
        <View style={[styles.bar, recipient.lobby && styles.lobby, !isThere && styles.gone]} testID='chat.recipient'>
            <Text accessibilityLiveRegion='polite' numberOfLines={2} style={styles.text}>
                {isThere ? t(key, { recipient: name }) : t('notify.leftOneMember', { name })}
            </Text>
            {/* Who waits in the lobby can write to nobody else. */}
            {inMeeting && (
                <ThemedIconButton
                    accessibilityLabel={t('dialog.close')}
                    color={palette.icon01}
                    onPress={() =>
                        dispatch(recipient.lobby ? setLobbyChatActiveState(false) : setPrivateMessageRecipient())
                    }
                    src={IconCloseLarge}
                    testID='chat.recipient.close'
                />
            )}
        </View>
    );
}

const styles = StyleSheet.create({
    bar: {
        alignItems: 'center',
        backgroundColor: palette.support05,
        flexDirection: 'row',
        gap: spacing[3],
        minHeight: 48,
        paddingHorizontal: spacing[3]
    },
    gone: {
        backgroundColor: palette.actionDangerActive
    },
    lobby: {
        backgroundColor: palette.support06
    },
    text: {
        ...typography.bodyShortRegular,
        color: palette.text01,
        flex: 1
    }
});
