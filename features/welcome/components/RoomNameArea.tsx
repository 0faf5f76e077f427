/*
 * Lets the user type a room or address, offers a suggested name, warns about insecure names and
 * starts the join. Focus on the field sets the typing state, which pauses the suggestions, brings
 * in the hint with the join button and is passed to the parent. The go key and the button lead to
 * the same join, which hands the text to openTypedMeeting and shows a spinner until its promise
 * settles. Layout depends on whether the window is wide, low or both.
 */
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Animated, ScrollView, StyleSheet, Text, View } from 'react-native';

import { createWelcomePageEvent } from '../../analytics/events';
import { sendAnalytics } from '../../analytics/functions';
import { IconView } from '../../base/icons/components/IconView';
import { IconWarning } from '../../base/icons/constants';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import { isLow, isWide } from '../../base/responsive-ui/functions';
import { AppTheme } from '../../base/theme/constants';
import { Container } from '../../base/ui/components/Container';
import { LabeledTextField } from '../../base/ui/components/LabeledTextField';
import { LoadingIndicator } from '../../base/ui/components/LoadingIndicator';
import { ThemedButton } from '../../base/ui/components/ThemedButton';
import { BUTTON_TYPES } from '../../base/ui/constants';
import isInsecureRoomName from '../../base/util/isInsecureRoomName';
import { redactURL } from '../../base/util/uri';
import { InsecureRoomWarning } from '../../prejoin/components/InsecureRoomWarning';
import { isUnsafeRoomWarningEnabled } from '../../prejoin/functions';
import { openTypedMeeting } from '../actions';
import { useFade, useSuggestedRoom } from '../hooks';

const { palette, shape, spacing, typography } = AppTheme;

interface Props {
    /** No other screen lies over this one. */
    isFocused: boolean;
    /**
     * When false, the area fades and takes no space, but stays mounted and keeps its state.
     */
    isVisible: boolean;
    /**
     * Called on focus and on blur of the field, not on each change of its text.
     */
    onTyping: (isTyping: boolean) => void;
}

/** Where the user types a room or a whole address, or takes the name that is suggested. */
export function RoomNameArea({ isFocused, isVisible, onTyping }: Props) {
    const dispatch = useDispatch();
    const { t } = useTranslation();
    const low = useSelector(isLow);
    const wide = useSelector(isWide);
    const warns = useSelector(isUnsafeRoomWarningEnabled);
    const [room, setRoom] = useState('');
    const [isTyping, setTyping] = useState(false);
    const [isJoining, setJoining] = useState(false);
    // True only while this screen is in front and the field isn't in use.
    const { placeholder, suggestion } = useSuggestedRoom(isFocused && !isTyping);
    // Only the opacity is used here; the space is taken away at once by the hidden style.
    const [areaOpacity] = useFade(isVisible, 500);
    // The second value decides whether the hint and the button are drawn at all, and through
    // beside also the layout.
    const [hintOpacity, isHintShown] = useFade(isTyping, 300);
    // Only typed text is checked: with an empty field the suggestion gets no warning, even if it
    // is what would be joined.
    const isWarned = warns && room !== '' && isInsecureRoomName(room);
    /** There is height for the field alone: the button takes the place of the lists. */
    const beside = wide && low && isHintShown;

    // Whoever comes back starts anew, also when a server still hasn't answered.
    useEffect(() => {
        // The effect also runs when the screen loses focus, but does nothing then, so the text and
        // the spinner stay until the user returns.
        if (isFocused) {
            setRoom('');
            setJoining(false);
        }
    }, [isFocused]);

    // The local state drives this area and the callback drives the parent; both must change
    // together, or the tabs would stay disabled or usable at the wrong time.
    const changeTyping = (value: boolean) => {
        setTyping(value);
        onTyping(value);
    };
    // Runs from the go key, from the button and from the spinner that takes the button's place.
    const join = () => {
        // Typed text wins, even if it is only a blank, which is a non-empty string;
        // openTypedMeeting then decides whether it names a meeting. The suggestion is used only
        // for an empty field.
        const name = room || suggestion;

        // Sent before the check for a name, so a press with nothing to join is counted as well.
        // With an empty field and the suggestion 'BlueLakes', isGenerated is true and the room is
        // that name after redactURL.
        sendAnalytics(createWelcomePageEvent('clicked', 'joinButton', { isGenerated: !room, room: redactURL(name) }));
        if (name) {
            setJoining(true);
            // finally also runs when the join fails, so the button comes back in either case.
            dispatch(openTypedMeeting(name)).finally(() => setJoining(false));
        }
    };

    // Later styles win: the low layout widens the area from 50% to 100%, and hidden sets width,
    // height and padding to 0 over both. The text field stays the first child in each layout, so
    // it isn't mounted anew, and doesn't lose focus, when the hint appears.
    return (
        <Animated.View
            style={[
                styles.area,
                wide && styles.wideArea,
                beside && styles.lowArea,
                !isVisible && styles.hidden,
                { opacity: areaOpacity }
            ]}
        >
            <LabeledTextField
                accessibilityLabel={t('welcomepage.accessibilityLabel.roomname')}
                autoCapitalize='none'
                customStyles={{ container: beside && styles.half, input: styles.input }}
                label={t('welcomepage.roomname')}
                onBlur={() => changeTyping(false)}
                onChange={setRoom}
                onFocus={() => changeTyping(true)}
                onSubmitEditing={join}
                placeholder={placeholder}
                returnKeyType='go'
                testID='welcomepage.roomname'
                value={room}
            />
            {(isHintShown || isWarned) && (
                <View style={[styles.more, beside && styles.half]}>
                    <ScrollView
                        contentContainerStyle={styles.texts}
                        keyboardShouldPersistTaps='handled'
                        style={styles.scroller}
                    >
                        {isWarned && (
                            <View style={styles.warning}>
                                <IconView color={palette.warning02} size={24} src={IconWarning} />
                                <Text style={styles.warningText}>
                                    <InsecureRoomWarning context='welcome' />
                                </Text>
                            </View>
                        )}
                        {isHintShown && (
                            <Animated.Text style={[styles.hint, { opacity: hintOpacity }]}>
                                {t('welcomepage.roomnameHint')}
                            </Animated.Text>
                        )}
                    </ScrollView>
                    {isHintShown && (
                        <Animated.View style={{ opacity: hintOpacity }}>
                            {isJoining ? (
                                <Container
                                    accessibilityLabel={t('welcomepage.accessibilityLabel.join')}
                                    onClick={join}
                                    style={styles.joining}
                                >
                                    <LoadingIndicator color={palette.icon01} size='small' />
                                </Container>
                            ) : (
                                <ThemedButton
                                    accessibilityLabel='welcomepage.accessibilityLabel.join'
                                    labelKey='welcomepage.join'
                                    labelStyle={styles.joinLabel}
                                    onClick={join}
                                    type={BUTTON_TYPES.PRIMARY}
                                />
                            )}
                        </Animated.View>
                    )}
                </View>
            )}
        </Animated.View>
    );
}

/**
 * In the parent's row, lowArea takes the full width and doesn't shrink, which leaves no room for
 * the lists beside it. In a column, area and more may shrink and scroller doesn't grow, so the
 * texts take only the height they need and scroll when there is less, while the button below them
 * stays in reach.
 */
const styles = StyleSheet.create({
    area: {
        flexShrink: 1,
        gap: spacing[3],
        padding: spacing[3]
    },
    half: {
        flex: 1
    },
    hidden: {
        height: 0,
        padding: 0,
        width: 0
    },
    hint: {
        ...typography.bodyShortRegular,
        color: palette.text02,
        textAlign: 'center'
    },
    input: {
        textAlign: 'center'
    },
    joining: {
        alignItems: 'center',
        backgroundColor: palette.action01,
        borderRadius: shape.borderRadius,
        height: spacing[7],
        justifyContent: 'center'
    },
    joinLabel: {
        textTransform: 'uppercase'
    },
    lowArea: {
        flexDirection: 'row',
        flexShrink: 0,
        width: '100%'
    },
    more: {
        flexShrink: 1,
        gap: spacing[3]
    },
    scroller: {
        flexGrow: 0
    },
    texts: {
        gap: spacing[3]
    },
    wideArea: {
        width: '50%'
    },
    warning: {
        alignItems: 'center',
        backgroundColor: palette.ui02,
        borderRadius: shape.borderRadius,
        flexDirection: 'row',
        gap: spacing[2],
        padding: spacing[2]
    },
    warningText: {
        ...typography.bodyShortRegular,
        color: palette.text01,
        flex: 1
    }
});
