/*
 * Shows a row of emoji buttons, an optional button for GIFs, and a button that raises or lowers
 * the hand. A tap on an emoji only dispatches it to the buffer; gatherTaps sends it with the rest
 * of its burst, so nothing flies until the taps have paused. The GIF and hand buttons act at once
 * and then call onCancel. The emoji and their order come from REACTIONS, so a new entry there gets
 * its button here.
 */
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet, Text, View } from 'react-native';

import { createReactionEvent, createToolbarEvent } from '../../analytics/events';
import { sendAnalytics } from '../../analytics/functions';
import { getFeatureFlag } from '../../base/flags/functions';
import { raiseHand } from '../../base/participants/actions';
import { getLocalParticipant, hasRaisedHand } from '../../base/participants/functions';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import { AppTheme } from '../../base/theme/constants';
import { GifLogo } from '../../gifs/components/GifLogo';
import { isGifEnabled } from '../../gifs/functions';
import { navigate } from '../../mobile/navigation/conferenceNavigation';
import { screen } from '../../mobile/navigation/routes';
import { addReactionToBuffer } from '../actions';
import { REACTIONS } from '../constants';
import type { Reaction } from '../types';

const { palette, shape, spacing, typography } = AppTheme;

interface Props {
    /** Closes whatever holds the menu. A reaction leaves it open, since several make one burst. */
    onCancel: () => void;
}

/** The emoji that can be sent, moving pictures where there are any, and the hand. */
export function ReactionMenu({ onCancel }: Props) {
    // The label of an emoji button is built from its key in REACTIONS, so a new reaction needs a
    // text under toolbar.accessibilityLabel as well.
    const { t } = useTranslation();
    const dispatch = useDispatch();
    const hasGifs = useSelector(isGifEnabled);

    return (
        <View style={styles.menu} testID='reactionMenu'>
            <View style={styles.row}>
                {(Object.keys(REACTIONS) as Reaction[]).map(reaction => (
                    <Pressable
                        accessibilityLabel={t(`toolbar.accessibilityLabel.${reaction}`)}
                        accessibilityRole='button'
                        key={reaction}
                        onPress={() => {
                            // Three quick taps add three entries, repeats included, which go out
                            // as one message 500 ms after the last.
                            dispatch(addReactionToBuffer(reaction));
                            // Counted for each tap, not for each burst, and even if the burst is
                            // dropped later because the meeting has changed.
                            sendAnalytics(createReactionEvent(reaction));
                        }}
                        style={({ pressed }) => [styles.reaction, pressed && styles.pressed]}
                        testID={`reaction.${reaction}`}
                    >
                        <Text style={styles.emoji}>{REACTIONS[reaction].emoji}</Text>
                    </Pressable>
                ))}
                {hasGifs && (
                    <Pressable
                        accessibilityLabel={t('toolbar.accessibilityLabel.giphy')}
                        accessibilityRole='button'
                        onPress={() => {
                            navigate(screen.conference.gifsMenu);
                            // Unlike an emoji, this button leads to another screen, so the menu
                            // has to go; nothing else here would close it.
                            onCancel();
                        }}
                        style={({ pressed }) => [styles.reaction, styles.gifs, pressed && styles.pressed]}
                        testID='reaction.gif'
                    >
                        <GifLogo height={16} />
                    </Pressable>
                )}
            </View>
            <RaiseHand onDone={onCancel} />
        </View>
    );
}

/**
 * Stands apart from the emoji: it goes through raiseHand rather than the buffer, and has a flag of
 * its own that hides the button when it is off.
 */
function RaiseHand({ onDone }: { onDone: () => void }) {
    const { t } = useTranslation();
    const dispatch = useDispatch();
    const isOffered = useSelector(state => getFeatureFlag(state, 'raise-hand.enabled', true));
    // Read from the local participant in the store rather than kept here, so the label, the
    // selected state and the next press follow a hand that was lowered elsewhere.
    const raised = useSelector(state => hasRaisedHand(getLocalParticipant(state)));

    return isOffered ? (
        <Pressable
            accessibilityLabel={t('toolbar.accessibilityLabel.raiseHand')}
            accessibilityRole='button'
            accessibilityState={{ selected: raised }}
            onPress={() => {
                // enable tells the state that the press leads to, so lowering a raised hand
                // reports false.
                sendAnalytics(createToolbarEvent('raise.hand', { enable: !raised }));
                dispatch(raiseHand(!raised));
                onDone();
            }}
            style={({ pressed }) => [styles.hand, pressed && styles.pressed]}
            testID='reaction.hand'
        >
            <Text style={[styles.emoji, styles.handEmoji]}>✋</Text>
            <Text style={styles.handLabel}>{t(raised ? 'toolbar.lowerYourHand' : 'toolbar.raiseYourHand')}</Text>
        </Pressable>
    ) : null;
}

/**
 * Six emoji and the GIF button at 48 points make 336, and the menu's padding comes on top.
 * flexShrink lets the buttons narrow where the row has less room than that.
 */
const styles = StyleSheet.create({
    emoji: {
        color: palette.icon01,
        fontSize: 20,
        lineHeight: 28
    },
    gifs: {
        backgroundColor: 'black'
    },
    hand: {
        alignItems: 'center',
        alignSelf: 'center',
        backgroundColor: palette.action02,
        borderRadius: shape.borderRadius,
        flexDirection: 'row',
        gap: spacing[2],
        height: 48,
        justifyContent: 'center',
        width: 240
    },
    handEmoji: {
        color: palette.text04
    },
    handLabel: {
        ...typography.bodyShortBold,
        color: palette.text04
    },
    menu: {
        gap: spacing[3],
        padding: spacing[3]
    },
    pressed: {
        opacity: 0.6
    },
    reaction: {
        alignItems: 'center',
        borderRadius: shape.borderRadius,
        flexShrink: 1,
        height: 48,
        justifyContent: 'center',
        width: 48
    },
    row: {
        flexDirection: 'row',
        justifyContent: 'space-between'
    }
});
