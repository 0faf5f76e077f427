/*
 * Lets the user settle on a stream key and starts the live stream from the header. The key has two
 * sources: the typed one lives in the redux store, the one picked from the account's broadcasts in
 * local state, and the picked one wins. Typing drops the pick and writes to the store, while
 * picking leaves the typed key alone. A warning appears when the key looks wrong after a typing
 * pause, or when starting did not succeed.
 */
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text } from 'react-native';

import { useDispatch, useSelector } from '../../base/redux/hooks';
import { AppTheme } from '../../base/theme/constants';
import { LabeledTextField } from '../../base/ui/components/LabeledTextField';
import { ScreenContainer } from '../../base/ui/components/ScreenContainer';
import { GoogleAccountPanel } from '../../google-api/components/GoogleAccountPanel';
import { useGoogleAccount } from '../../google-api/hooks';
import { goBack } from '../../mobile/navigation/conferenceNavigation';
import { useScreenHeader } from '../../mobile/navigation/useScreenHeader';
import { setLiveStreamKey, startLiveStream } from '../actions';
import { looksLikeStreamKey } from '../streamKey';
import { BroadcastChooser } from './BroadcastChooser';

const TYPING_PAUSE_MS = 800;

/** The screen on which a live stream is started: with a typed key, or with one of the user's YouTube account. */
export function LiveStreamStartScreen() {
    const { t } = useTranslation();
    const dispatch = useDispatch();
    const google = useGoogleAccount();
    // Being in the store and not in component state, the typed key is not lost merely because the
    // screen unmounts.
    const typedKey = useSelector(state => state['features/recording'].streamKey ?? '');
    const [pickedKey, setPickedKey] = useState<string>();
    // With 'abc' typed and 'xyz' picked this is 'xyz'; once the pick is cleared it is 'abc' again.
    // The text field shows this value too, so editing a picked key turns it into a typed one:
    // adding '1' stores 'xyz1' and clears the pick.
    const key = pickedKey ?? typedKey;
    const [isMissing, setIsMissing] = useState(false);
    const isOdd = useIsOdd(key);

    // Takes undefined to fall back to the typed key. The warning from a failed start concerned the
    // previous key, so it goes away with any change made here.
    const pick = (next?: string) => {
        setPickedKey(next);
        setIsMissing(false);
    };

    // The picked one belongs to the account.
    useEffect(() => {
        if (!google.email) {
            setPickedKey(undefined);
        }
    }, [google.email]);

    useScreenHeader({
        action: {
            isBold: true,
            labelKey: 'dialog.start',
            // The result of the dispatch decides: a truthy one leaves the screen, a falsy one
            // keeps the user here with the warning and the key still in the field.
            onPress: () => {
                if (dispatch(startLiveStream(key))) {
                    goBack();
                } else {
                    setIsMissing(true);
                }
            }
        }
    });

    return (
        <ScreenContainer>
            <ScrollView contentContainerStyle={styles.content} keyboardShouldPersistTaps='handled'>
                {google.isAvailable && (
                    <GoogleAccountPanel email={google.email} onSignIn={google.signIn} onSignOut={google.signOut} />
                )}
                {google.broadcasts && (
                    <BroadcastChooser broadcasts={google.broadcasts} onChange={pick} selectedKey={pickedKey} />
                )}
                <LabeledTextField
                    autoCapitalize='none'
                    onChange={text => {
                        pick(undefined);
                        dispatch(setLiveStreamKey(text));
                    }}
                    placeholder={t('liveStreaming.enterStreamUrl')}
                    testID='liveStream.key'
                    value={key}
                />
                <Text accessibilityLiveRegion='polite' style={styles.warning}>
                    {(isOdd || isMissing) && t('liveStreaming.invalidStreamKey')}
                </Text>
            </ScrollView>
        </ScreenContainer>
    );
}

/** Whether the key looks wrong, told once the user pauses typing. */
function useIsOdd(key: string): boolean {
    const pattern = useSelector(state => state['features/base/config'].liveStreaming?.validatorRegExpString);
    const check = () => !looksLikeStreamKey(key, pattern);
    // `check` is passed as the initializer, so a key already in the store is judged on the first
    // render, without the pause.
    const [isOdd, setIsOdd] = useState(check);

    // biome-ignore lint/correctness/useExhaustiveDependencies: `check` is made of these two
    useEffect(() => {
        // Each change of key clears the timer before a new one starts. With changes at 0 ms and
        // 500 ms the check runs once, at 1300 ms, and until then the earlier verdict stands. The
        // cleanup also stops the timer on unmount.
        const timer = setTimeout(() => setIsOdd(check()), TYPING_PAUSE_MS);

        return () => clearTimeout(timer);
    }, [key, pattern]);

    return isOdd;
}

const { palette, spacing, typography } = AppTheme;

/**
 * The `minHeight` of the warning keeps its place in the layout while there is no message.
 */
const styles = StyleSheet.create({
    content: {
        gap: spacing[3],
        padding: spacing[3]
    },
    warning: {
        ...typography.bodyShortRegular,
        color: palette.warning02,
        minHeight: 20
    }
});
