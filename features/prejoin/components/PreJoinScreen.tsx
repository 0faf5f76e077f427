/*
 * Shows the name field and the two ways into a meeting, with full video or in low bandwidth. Typed
 * text lives in local state and is written to the settings with each change; when the screen gets
 * the focus again, the field is filled from the store. Pressing a button either enters at once or,
 * if a required name is missing and can't be typed here, asks for it in a prompt first. The screen
 * stays mounted below a meeting, so the focus, not mounting, marks a new visit.
 */
import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Text, View } from 'react-native';

import { setPermanentProperty } from '../../analytics/actions';
import { setAudioOnly } from '../../base/audio-only/actions';
import { isNameReadOnly } from '../../base/config/functions';
import { getFeatureFlag } from '../../base/flags/functions';
import { getLocalParticipant } from '../../base/participants/functions';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import type { RootState } from '../../base/redux/types';
import { updateSettings } from '../../base/settings/actions';
import { LabeledTextField } from '../../base/ui/components/LabeledTextField';
import { ThemedButton } from '../../base/ui/components/ThemedButton';
import { BUTTON_TYPES } from '../../base/ui/constants';
import { openDisplayNamePrompt } from '../../display-name/actions';
import { hasDisplayName } from '../../display-name/functions';
import { enterMeeting } from '../../meeting-entry/actions';
import { isDisplayNameRequired, isRoomNameEnabled } from '../functions';
import { usePreJoinHeader } from '../hooks';
import { preJoinStyles } from '../styles';
import { PreMeetingScreen } from './PreMeetingScreen';

const getLocalName = (state: RootState) => getLocalParticipant(state)?.name;
const isNameHidden = (state: RootState) => getFeatureFlag(state, 'prejoinpage.hideDisplayName', false);

/** The last look at oneself, microphone, camera and name before a meeting. */
export function PreJoinScreen() {
    const dispatch = useDispatch();
    const { t } = useTranslation();
    const isFocused = useIsFocused();
    const nameHidden = useSelector(isNameHidden);
    const nameReadOnly = useSelector(isNameReadOnly);
    const nameRequired = useSelector(isDisplayNameRequired);
    const withRoomName = useSelector(isRoomNameEnabled);
    const localName = useSelector(getLocalName);
    const [name, setName] = useState(localName ?? '');
    // Lets the focus effect read the current name without depending on it. As a dependency, each
    // change of the stored name would run the effect and overwrite what is being typed.
    const latestName = useRef(localName);
    const [isJoining, setJoining] = useState(false);
    /** While the screen slides away, a second press would join twice. */
    const takesPress = isFocused && !isJoining;

    // Set while rendering, so it is up to date before the effects below run.
    latestName.current = localName;
    usePreJoinHeader();
    useEffect(() => {
        dispatch(setPermanentProperty({ wasPrejoinDisplayed: true }));
    }, [dispatch]);

    // Below a meeting the screen lives on, and may be needed for the next one.
    useEffect(() => {
        if (isFocused) {
            // The name may have changed elsewhere while this screen was covered.
            setName(latestName.current ?? '');
        } else {
            // Set back only when the focus has gone. The buttons thus stay dead from the press
            // until the screen is left, and work again on the next visit.
            setJoining(false);
        }
    }, [isFocused]);

    // Judged by the text in the field, not by the stored name, so the error follows the typing.
    const nameMissing = nameRequired && !hasDisplayName(name);
    // The error blocks the buttons, so it appears only where the user can mend it in the field.
    // With a hidden or read-only field the buttons stay enabled, and join asks for the name
    // instead.
    const showNameError = nameMissing && !nameReadOnly && !nameHidden;

    const enter = () => {
        setJoining(true);
        dispatch(enterMeeting());
    };
    // Joining is marked in enter, not here: whoever goes back from the prompt without a name can
    // press again.
    const join = () => {
        if (nameMissing) {
            dispatch(openDisplayNamePrompt({ canGoBack: true, onPostSubmit: enter }));
        } else {
            enter();
        }
    };
    // Audio-only is set first, so that it already holds when the meeting is entered.
    const joinInLowBandwidth = () => {
        dispatch(setAudioOnly(true));
        join();
    };
    const changeName = (displayName: string) => {
        setName(displayName);
        dispatch(updateSettings({ displayName }));
    };

    // A read-only field without a name would be an empty box, so it is left out. While a press is
    // not taken, the buttons get no handler but keep their enabled look.
    return (
        <PreMeetingScreen withRoomName={withRoomName}>
            {!nameHidden && (name || !nameReadOnly) && (
                <LabeledTextField
                    accessibilityLabel={t('dialog.enterDisplayName')}
                    customStyles={{ container: preJoinStyles.control, input: preJoinStyles.input }}
                    disabled={nameReadOnly}
                    error={showNameError}
                    onChange={changeName}
                    placeholder={t('dialog.enterDisplayName')}
                    value={name}
                />
            )}
            {showNameError && (
                <View style={preJoinStyles.error}>
                    <Text style={preJoinStyles.errorText}>{t('prejoin.errorMissingName')}</Text>
                </View>
            )}
            <ThemedButton
                disabled={showNameError}
                labelKey='prejoin.joinMeeting'
                onClick={takesPress ? join : undefined}
                style={preJoinStyles.control}
                type={BUTTON_TYPES.PRIMARY}
            />
            <ThemedButton
                disabled={showNameError}
                labelKey='prejoin.joinMeetingInLowBandwidthMode'
                onClick={takesPress ? joinInLowBandwidth : undefined}
                style={preJoinStyles.control}
                type={BUTTON_TYPES.TERTIARY}
            />
        </PreMeetingScreen>
    );
}
