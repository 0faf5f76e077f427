/*
 * Lets the user search for a GIF and sends the tapped one to the chat. The typed text goes to
 * GifPicker as the query, the picker returns the chosen media to send, and send turns it into an
 * address, wraps it as a chat message and leaves the screen.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { createGifEvent } from '../../analytics/events';
import { sendAnalytics } from '../../analytics/functions';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import { AppTheme } from '../../base/theme/constants';
import { LabeledTextField } from '../../base/ui/components/LabeledTextField';
import { ScreenContainer } from '../../base/ui/components/ScreenContainer';
import { sendMessage } from '../../chat/actions';
import { goBack } from '../../mobile/navigation/conferenceNavigation';
import { formatGifUrlMessage, type GifMedia, getGifRating, getGifUrl } from '../functions';
import { GifLogo } from './GifLogo';
import { GifPicker } from './GifPicker';

const { palette, spacing, typography } = AppTheme;

/** Finds a moving picture and sends it like a text. */
export function GifSearchScreen() {
    const { t } = useTranslation();
    const dispatch = useDispatch();
    const navigation = useNavigation();
    const rating = useSelector(getGifRating);
    // Holds the text as typed, while the picker gets it trimmed. Going from 'cat' to 'cat '
    // therefore starts no new search, and spaces alone count as an empty query.
    const [query, setQuery] = useState('');

    // Runs as a thunk, so the proxy setting is read from the state at the moment of the tap.
    const send = (media: GifMedia): void =>
        dispatch((_, getState) => {
            // Undefined when the media carries no usable id; then nothing is sent and the screen
            // stays open. The conditions below run from left to right, and sendMessage must stay
            // last because it is the one with an effect.
            const url = getGifUrl(getState(), media);

            // A second tap finds the screen on its way out.
            if (
                url &&
                navigation.isFocused() &&
                dispatch(sendMessage(formatGifUrlMessage(url), { ignorePrivacy: true }))
            ) {
                // Reached only if sendMessage returned something truthy. Otherwise no event is
                // counted, and the user stays here and can try again.
                sendAnalytics(createGifEvent('sent'));
                goBack();
            }
        });

    return (
        <ScreenContainer
            // The grid is the phone's own, and needs every touch.
            disableForcedKeyboardDismiss
            footerComponent={() => <GifCreditFooter />}
            style={styles.screen}
        >
            <LabeledTextField
                accessibilityLabel={t('giphy.search')}
                clearable
                customStyles={{ container: styles.field }}
                onChange={setQuery}
                placeholder={t('giphy.search')}
                testID='giphy.search'
                value={query}
            />
            <GifPicker onSelect={send} query={query.trim()} rating={rating} />
        </ScreenContainer>
    );
}

/** The service asks to be named. */
function GifCreditFooter() {
    // The credit has its own component, so its translation hook runs apart from the screen's. The
    // logo's height of 20 also sets its font size, 0.7 of that, which is 14.
    const { t } = useTranslation();

    return (
        <View style={styles.footer}>
            <Text style={styles.credit}>{t('poweredby')}</Text>
            <GifLogo height={20} />
        </View>
    );
}

const styles = StyleSheet.create({
    credit: {
        ...typography.bodyShortBold,
        color: palette.text01
    },
    field: {
        margin: spacing[3]
    },
    footer: {
        alignItems: 'center',
        flexDirection: 'row',
        gap: spacing[2],
        height: 56,
        justifyContent: 'center'
    },
    screen: {
        backgroundColor: palette.ui01
    }
});
