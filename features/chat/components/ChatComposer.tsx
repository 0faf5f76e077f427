import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { IconSend } from '../../base/icons/constants';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import { isWide } from '../../base/responsive-ui/functions';
import { AppTheme } from '../../base/theme/constants';
import { LabeledTextField } from '../../base/ui/components/LabeledTextField';
import { ThemedIconButton } from '../../base/ui/components/ThemedIconButton';
import { BUTTON_TYPES } from '../../base/ui/constants';
import { sendMessage } from '../actions';
import { MAX_MESSAGE_LENGTH } from '../constants';
import { getChat, getRecipient, isInMeeting, isReachable } from '../functions';

const { palette, spacing } = AppTheme;

/** Where the user writes. A text that can't be sent stays, and so does one that is left for a look at the meeting. */
export function ChatComposer() {
    const { t } = useTranslation();
    const dispatch = useDispatch();
    const recipient = useSelector(getRecipient);
    const isThere = useSelector(state => !recipient || isReachable(state, recipient));
    const wide = useSelector(isWide);
    // In the lobby all is meant for a moderator.
    const reader = useSelector(state => (isInMeeting(state) ? (getRecipient(state)?.id ?? '') : 'lobby'));
    // What was begun for one person must not stand there for anybody else.
    const text = useSelector(state => getChat(state).drafts[reader] ?? '');
    const write = (written: string) => dispatch({ type: 'SET_CHAT_DRAFT', reader, text: written });

    const send = () => {
        const message = text.trim();

        if (message) {
            dispatch(sendMessage(message, { field: reader, recipient }));
        } else {
            write('');
        }
    };

    return (
        <View style={[styles.bar, wide && styles.low]}>
            <LabeledTextField
                accessibilityLabel={t('chat.fieldPlaceHolder')}
                customStyles={{ container: styles.field }}
                maxLength={MAX_MESSAGE_LENGTH}
                onChange={write}
                onSubmitEditing={send}
                placeholder={t('chat.fieldPlaceHolder')}
                returnKeyType='send'
                submitBehavior='submit'
                testID='chat.field'
                value={text}
            />
            <ThemedIconButton
                accessibilityLabel={t('chat.sendButton')}
                disabled={!text || !isThere}
                onPress={send}
                src={IconSend}
                testID='chat.send'
                type={BUTTON_TYPES.PRIMARY}
            />
        </View>
    );
}

const styles = StyleSheet.create({
    bar: {
        alignItems: 'center',
        backgroundColor: palette.ui01,
        flexDirection: 'row',
        gap: spacing[2],
        padding: spacing[3]
    },
    field: {
        flex: 1
    },
    /** A phone held sideways has little height, and less with its keyboard. */
    low: {
        paddingVertical: spacing[2]
    }
});
