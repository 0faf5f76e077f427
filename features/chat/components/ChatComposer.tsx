import { useEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { getCurrentConference } from '../../base/conference/functions';
import { IconSend } from '../../base/icons/constants';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import { isWide } from '../../base/responsive-ui/functions';
import { AppTheme } from '../../base/theme/constants';
import { LabeledTextField } from '../../base/ui/components/LabeledTextField';
import { ThemedIconButton } from '../../base/ui/components/ThemedIconButton';
import { BUTTON_TYPES } from '../../base/ui/constants';
import { sendMessage } from '../actions';
import { MAX_MESSAGE_LENGTH } from '../constants';
import { getRecipient, isInMeeting, isReachable } from '../functions';

const { palette, spacing } = AppTheme;

/** Where the user writes. A text that can't be sent stays. */
export function ChatComposer() {
    const { t } = useTranslation();
    const dispatch = useDispatch();
    const recipient = useSelector(getRecipient);
    const isThere = useSelector(state => !recipient || isReachable(state, recipient));
    const wide = useSelector(isWide);
    const conference = useSelector(getCurrentConference);
    const inMeeting = useSelector(isInMeeting);
    const last = useRef({ conference, inMeeting, recipient });
    const [text, setText] = useState('');

    // What was meant for one person must not stand there for another one, or for everybody in the next room.
    useEffect(() => {
        const { conference: former, inMeeting: wasIn, recipient: reader } = last.current;
        const isForOther = reader && (former !== conference || (recipient && recipient.id !== reader.id));

        // In the lobby all is meant for a moderator.
        if (isForOther || wasIn !== inMeeting) {
            setText('');
        }
        last.current = { conference, inMeeting, recipient };
    }, [conference, inMeeting, recipient]);

    const send = () => {
        const message = text.trim();

        if (message) {
            dispatch(sendMessage(message, { onSent: () => setText(''), recipient }));
        } else {
            setText('');
        }
    };

    return (
        <View style={[styles.bar, wide && styles.low]}>
            <LabeledTextField
                accessibilityLabel={t('chat.fieldPlaceHolder')}
                customStyles={{ container: styles.field }}
                maxLength={MAX_MESSAGE_LENGTH}
                onChange={setText}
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
