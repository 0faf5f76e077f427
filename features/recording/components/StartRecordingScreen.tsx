/*
 * Gathers the options of a file recording and starts it from the header. The target service,
 * sharing and what is recorded are local state, while the Dropbox account and the progress of
 * signing in come from `useDropboxAccount`. Changing the target also signs in to or out of Dropbox
 * when the account does not fit the choice. With both targets available they appear as toggles,
 * with one alone as a plain row. The screen closes only if `startFileRecording` reports success.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { createRecordingDialogEvent } from '../../analytics/events';
import { sendAnalytics } from '../../analytics/functions';
import {
    IconArrowDown,
    IconArrowRight,
    IconCloudUpload,
    IconDropbox,
    IconInfo,
    IconUsers
} from '../../base/icons/constants';
import type { Icon } from '../../base/icons/types';
import { isKvormMeeting } from '../../base/lib-virel-meet/functions';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import { AppTheme } from '../../base/theme/constants';
import { LoadingIndicator } from '../../base/ui/components/LoadingIndicator';
import { ScreenContainer } from '../../base/ui/components/ScreenContainer';
import { ThemedButton } from '../../base/ui/components/ThemedButton';
import { ThemedIconButton } from '../../base/ui/components/ThemedIconButton';
import { ToggleRow } from '../../base/ui/components/ToggleRow';
import { BUTTON_TYPES } from '../../base/ui/constants';
import { updateDropboxToken } from '../../dropbox/actions';
import { isEnabled as isDropboxEnabled } from '../../dropbox/functions';
import { useDropboxAccount } from '../../dropbox/hooks';
import { goBack } from '../../mobile/navigation/conferenceNavigation';
import { useScreenHeader } from '../../mobile/navigation/useScreenHeader';
import { canAddTranscriber } from '../../transcribing/functions';
import { startFileRecording } from '../actions';
import { RECORDING_TYPES } from '../constants';
import { getRecordingDurationEstimation, shouldAutoTranscribeOnRecord } from '../functions';
import type { RecordingType } from '../types';
import { OptionRow } from './OptionRow';

const { DROPBOX, VIREL_REC_SERVICE } = RECORDING_TYPES;

/** The screen on which a recording is started: where it goes, and what belongs to it. */
export function StartRecordingScreen() {
    const { t } = useTranslation();
    const dispatch = useDispatch();
    // Without a `recordingService` config all three are undefined and count as false: no service
    // target, no sharing row, and the storage warning not hidden.
    const {
        enabled: hasService,
        hideStorageWarning,
        sharingEnabled
    } = useSelector(state => state['features/base/config'].recordingService) ?? {};
    const hasDropbox = useSelector(isDropboxEnabled);
    const isHosted = useSelector(isKvormMeeting);
    const mayTranscribe = useSelector(canAddTranscriber);
    const { account, isSigningIn, isValidating, signIn } = useDropboxAccount();
    // Dropbox is preselected only when it is enabled and the service is not; with both, or with
    // neither, the service is. This is only the initial value, so a later change of the config
    // does not move the choice.
    const [service, setService] = useState<RecordingType>(hasService || !hasDropbox ? VIREL_REC_SERVICE : DROPBOX);
    const [share, setShare] = useState(true);
    const [recordAudioAndVideo, setRecordAudioAndVideo] = useState(true);
    // The selector runs on every render, as a hook must, but only its first value is used; after
    // that the user's toggle counts.
    const [transcribe, setTranscribe] = useState(useSelector(shouldAutoTranscribeOnRecord));
    const [showAdvanced, setShowAdvanced] = useState(true);

    const toService = service === VIREL_REC_SERVICE;
    // Locks the target and sharing toggles while the account is being validated or when only a
    // transcript is wanted. The audio and video toggle is shown for the service target alone, so
    // switching to Dropbox with it off would hide the way to turn it on again. That toggle itself
    // is not locked.
    const isLocked = isValidating || !recordAudioAndVideo;

    // Starting needs something to record and a place to put it. Audio and video off with
    // transcription on is enough, both off is not. The service target needs no account here, while
    // Dropbox without one keeps the button disabled.
    useScreenHeader({
        action: {
            disabled: !(recordAudioAndVideo || transcribe) || !(toService || account),
            isBold: true,
            labelKey: 'dialog.start',
            onPress: () => {
                // All four values are passed as they stand, even those whose rows are not on
                // screen: `share`, for instance, is true unless the user turned it off.
                if (dispatch(startFileRecording({ recordAudioAndVideo, service, share, transcribe }))) {
                    goBack();
                }
            }
        }
    });

    // `account` decides both the event name and the action, so the two agree. Signing out means
    // dispatching `updateDropboxToken` without arguments.
    const signInOrOut = () => {
        sendAnalytics(createRecordingDialogEvent('start', account ? 'signOut.button' : 'signIn.button'));
        if (account) {
            dispatch(updateDropboxToken());
        } else {
            signIn();
        }
    };

    /** One of them is always chosen. Whoever turns away from Dropbox leaves their account there too. */
    const choose = (next: RecordingType) => {
        // Pressing the toggle that is already on changes nothing, so it cannot be switched off.
        if (next === service) {
            return;
        }
        // The choice is set before signing in has finished. If that comes to nothing, Dropbox
        // stays chosen with no account, so starting is disabled and the sign-in button is offered.
        setService(next);
        // Acts only when account and choice disagree. No account and Dropbox chosen: false !==
        // true, so sign in. An account and the service chosen: true !== false, so sign out. In the
        // other two cases they already match.
        if (Boolean(account) !== (next === DROPBOX)) {
            signInOrOut();
        }
    };
    // A toggle makes sense only with two targets to choose from; otherwise a plain row is shown,
    // and for Dropbox it carries the sign-in button. `signInButton` is declared below, which works
    // because this function is first called in the returned JSX, after that constant is set.
    const renderTarget = (type: RecordingType, icon: Icon, label: string) =>
        hasService && hasDropbox ? (
            <ToggleRow
                checked={service === type}
                disabled={isLocked}
                icon={icon}
                label={label}
                onChange={() => choose(type)}
                style={styles.option}
                testID={`recording.${type}`}
            />
        ) : (
            <OptionRow icon={icon} text={label}>
                {type === DROPBOX && signInButton}
            </OptionRow>
        );

    // False while validating or signing in, which React renders as nothing; the loading indicator
    // shows during that time. Otherwise the same button signs in or out, depending on `account`.
    const signInButton = !isValidating && !isSigningIn && (
        <ThemedButton
            labelKey={account ? 'recording.signOut' : 'recording.signIn'}
            onClick={signInOrOut}
            type={account ? BUTTON_TYPES.SECONDARY : BUTTON_TYPES.PRIMARY}
        />
    );

    // The sharing row needs a meeting that is not hosted and the storage warning one that is, so
    // the two never appear together. In toggle mode the Dropbox row has no button of its own,
    // hence the separate one below it. Both toggles for transcription and for audio and video
    // belong to the service target and need `mayTranscribe`.
    return (
        <ScreenContainer>
            <ScrollView contentContainerStyle={styles.content}>
                {hasService && renderTarget(VIREL_REC_SERVICE, IconCloudUpload, t('recording.serviceDescription'))}
                {hasService && sharingEnabled && !isHosted && toService && (
                    <ToggleRow
                        checked={share}
                        disabled={isLocked}
                        icon={IconUsers}
                        label={t('recording.fileSharingdescription')}
                        onChange={setShare}
                        style={styles.option}
                        testID='recording.share'
                    />
                )}
                {isHosted && toService && !hideStorageWarning && (
                    <OptionRow icon={IconInfo} isWarning text={t('recording.serviceDescriptionCloudInfo')} />
                )}
                {hasDropbox && renderTarget(DROPBOX, IconDropbox, t('recording.authDropboxText'))}
                {hasDropbox && (isValidating || isSigningIn) && <LoadingIndicator size='small' />}
                {/* Whoever turned back from signing in can try again. */}
                {hasService && !toService && !account && signInButton && (
                    <View style={styles.signIn}>{signInButton}</View>
                )}
                {hasDropbox && account && (
                    <View style={styles.account} testID='recording.account'>
                        <Text style={styles.detail}>{t('recording.loggedIn', { userName: account.userName })}</Text>
                        <Text style={styles.detail}>
                            {t('recording.availableSpace', {
                                duration: getRecordingDurationEstimation(account.spaceLeft),
                                spaceLeft: account.spaceLeft
                            })}
                        </Text>
                    </View>
                )}
                {toService && mayTranscribe && (
                    <>
                        <View style={styles.advanced}>
                            <Text onPress={() => setShowAdvanced(!showAdvanced)} style={styles.heading}>
                                {t('recording.showAdvancedOptions')}
                            </Text>
                            <ThemedIconButton
                                accessibilityLabel={t('recording.showAdvancedOptions')}
                                onPress={() => setShowAdvanced(!showAdvanced)}
                                src={showAdvanced ? IconArrowDown : IconArrowRight}
                                type={BUTTON_TYPES.TERTIARY}
                            />
                        </View>
                        {showAdvanced && (
                            <>
                                <ToggleRow
                                    checked={transcribe}
                                    label={t('recording.recordTranscription')}
                                    onChange={setTranscribe}
                                    style={styles.option}
                                    testID='recording.transcribe'
                                />
                                <ToggleRow
                                    checked={recordAudioAndVideo}
                                    label={t('recording.recordAudioAndVideo')}
                                    onChange={setRecordAudioAndVideo}
                                    style={styles.option}
                                    testID='recording.audioAndVideo'
                                />
                            </>
                        )}
                    </>
                )}
            </ScrollView>
        </ScreenContainer>
    );
}

const { palette, spacing, typography } = AppTheme;

/**
 * The scroll content has only vertical padding, so rows and blocks bring their own horizontal one,
 * and a warning row's background can reach the full width.
 */
const styles = StyleSheet.create({
    account: {
        gap: spacing[1],
        paddingHorizontal: spacing[3]
    },
    advanced: {
        alignItems: 'center',
        flexDirection: 'row',
        justifyContent: 'space-between',
        paddingHorizontal: spacing[3]
    },
    content: {
        gap: spacing[2],
        paddingVertical: spacing[3]
    },
    detail: {
        ...typography.bodyShortRegular,
        color: palette.text02
    },
    heading: {
        ...typography.bodyShortBoldLarge,
        color: palette.text01,
        flex: 1,
        paddingVertical: spacing[2]
    },
    option: {
        paddingHorizontal: spacing[3]
    },
    signIn: {
        paddingHorizontal: spacing[3]
    }
});
