/*
 * Draws one notice as a card that fades in and out, with an icon, texts, action buttons and a
 * close button. The card doesn't remove itself: closing is reported through onDismissed, and a
 * pressed action goes to answerNotification. The parent then sets leaving, which starts the fading
 * out, and onFaded tells it when the card can be dropped. If leaving turns false before that, the
 * card fades in again.
 */
import { useEffect, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { Animated, ScrollView, StyleSheet, Text, View } from 'react-native';

import { IconView } from '../../base/icons/components/IconView';
import { IconCloseLarge, IconInfoCircle, IconUsers, IconWarning } from '../../base/icons/constants';
import type { Icon } from '../../base/icons/types';
import { useDispatch } from '../../base/redux/hooks';
import { AppTheme, colors } from '../../base/theme/constants';
import { TapShield } from '../../base/ui/components/TapShield';
import { ThemedButton } from '../../base/ui/components/ThemedButton';
import { ThemedIconButton } from '../../base/ui/components/ThemedIconButton';
import { BUTTON_MODES, BUTTON_TYPES } from '../../base/ui/constants';
import { answerNotification } from '../actions';
import { NOTIFICATION_ICON, NOTIFICATION_TYPE } from '../constants';
import type { NotificationProps } from '../types';

const { palette, shape, spacing, typography } = AppTheme;

const FADE_DURATION = 200;

/** Where other clients draw a link, as in "try <3>this app</3>". */
const LINK_MARKS = /<\/?\d>/g;

/**
 * An icon without an entry here is drawn as IconInfoCircle.
 */
const ICONS: Record<string, Icon | undefined> = {
    [NOTIFICATION_ICON.PARTICIPANTS]: IconUsers,
    [NOTIFICATION_ICON.WARNING]: IconWarning
};

/**
 * Looked up by appearance and not by icon, so a notice with an icon of its own keeps the colour of
 * its kind.
 */
const ICON_COLORS = {
    [NOTIFICATION_TYPE.ERROR]: colors.error06,
    [NOTIFICATION_TYPE.NORMAL]: colors.primary06,
    [NOTIFICATION_TYPE.SUCCESS]: colors.success05,
    [NOTIFICATION_TYPE.WARNING]: colors.warning05
};

interface Props extends NotificationProps {
    leaving: boolean;
    onDismissed: (uid: string) => void;
    onFaded: (uid: string) => void;
    uid: string;
}

/**
 * The default of icon is read from appearance, so appearance has to stand before it in this
 * pattern.
 */
export function NotificationCard({
    actions = [],
    appearance = NOTIFICATION_TYPE.NORMAL,
    description,
    descriptionArguments,
    descriptionKey,
    icon = appearance,
    leaving,
    onDismissed,
    onFaded,
    title,
    titleArguments,
    titleKey,
    uid
}: Props) {
    const { t } = useTranslation();
    const dispatch = useDispatch();
    // Kept in a ref so that a redraw doesn't reset it; it starts at 0, which makes a new card fade
    // in.
    const opacity = useRef(new Animated.Value(0)).current;
    // Holds the latest callback without making it a dependency of the effect below, where a new
    // function from the parent would start the animation again.
    const faded = useRef(onFaded);

    faded.current = onFaded;
    // Fading in again stops the fading out, which then doesn't finish.
    useEffect(() => {
        // A fade-in finishes too, hence the check of leaving. If leaving turns false 100 ms into
        // the 200, the new animation ends the old one with finished false, and onFaded isn't
        // called.
        Animated.timing(opacity, { duration: FADE_DURATION, toValue: leaving ? 0 : 1, useNativeDriver: true }).start(
            ({ finished }) => finished && leaving && faded.current(uid)
        );
    }, [leaving, opacity, uid]);

    // A ready title wins over titleKey. With the description it is different: the translated text
    // and the ready one are both shown, in that order.
    const heading = title ?? (titleKey && t(titleKey, titleArguments));
    const text = descriptionKey && t(descriptionKey, descriptionArguments).replace(LINK_MARKS, '');
    // Missing and empty texts drop out here, so the length tells whether the heading has anything
    // below it and needs the bold style.
    const lines = [text, description].filter(Boolean);
    /** Another notice may come in the place of this one: its buttons are others, and take no taps at once. */
    const notice = [heading, ...lines].join();

    // The row of buttons has the notice's text as its key, so a changed text makes React build new
    // buttons instead of reusing the old ones under the user's finger. TapShield gets the same
    // string. A leaving card takes no touches, so its actions can't be pressed while it fades.
    return (
        <Animated.View
            accessibilityLiveRegion='polite'
            pointerEvents={leaving ? 'none' : 'auto'}
            role='alert'
            style={[styles.card, { opacity }]}
            testID={`notification.${uid}`}
        >
            <IconView
                color={ICON_COLORS[appearance]}
                size={24}
                src={ICONS[icon] ?? IconInfoCircle}
                style={styles.icon}
            />
            <View style={[styles.column, icon === NOTIFICATION_ICON.PARTICIPANTS && styles.centred]}>
                <ScrollView nestedScrollEnabled persistentScrollbar style={styles.texts}>
                    {heading && <Text style={[styles.text, lines.length > 0 && styles.title]}>{heading}</Text>}
                    {lines.map(line => (
                        <Text key={line} style={styles.text}>
                            {line}
                        </Text>
                    ))}
                </ScrollView>
                {actions.length > 0 && (
                    <View key={notice} style={styles.actions}>
                        {actions.map(action => (
                            <ThemedButton
                                key={action.labelKey}
                                labelKey={action.labelKey}
                                mode={BUTTON_MODES.TEXT}
                                onClick={() => dispatch(answerNotification(uid, action))}
                                style={styles.action}
                                type={action.type ?? BUTTON_TYPES.PRIMARY}
                            />
                        ))}
                    </View>
                )}
            </View>
            <ThemedIconButton
                accessibilityLabel={t('dialog.close')}
                color={palette.icon04}
                onPress={() => onDismissed(uid)}
                src={IconCloseLarge}
                testID='notification.close'
                type={BUTTON_TYPES.TERTIARY}
            />
            <TapShield shows={notice} />
        </Animated.View>
    );
}

/**
 * Some values depend on each other. The buttons' bottom margin of -14 takes back the column's
 * lower padding of 14, and their left margin of -spacing[2] takes back the first button's own
 * padding, which lines its label up with the texts. In texts, flexGrow: 0 keeps a short notice
 * from being stretched.
 */
const styles = StyleSheet.create({
    action: {
        paddingHorizontal: spacing[2]
    },
    actions: {
        flexDirection: 'row',
        flexWrap: 'wrap',
        marginBottom: -14,
        marginLeft: -spacing[2]
    },
    card: {
        backgroundColor: palette.ui10,
        borderLeftColor: palette.link01Active,
        borderLeftWidth: 4,
        borderRadius: shape.borderRadius,
        flexDirection: 'row',
        overflow: 'hidden'
    },
    centred: {
        justifyContent: 'center'
    },
    column: {
        flex: 1,
        paddingVertical: 14
    },
    icon: {
        marginHorizontal: spacing[2] + spacing[1],
        marginTop: spacing[2] + spacing[1]
    },
    text: {
        ...typography.bodyShortRegular,
        color: palette.text04
    },
    /** Six lines; who writes more, such as in a chat, is scrolled. */
    texts: {
        flexGrow: 0,
        maxHeight: 120
    },
    title: {
        ...typography.bodyShortBold
    }
});
