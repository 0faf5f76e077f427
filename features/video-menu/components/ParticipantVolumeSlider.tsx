/*
 * Draws the slider for the volume of one participant. Each move goes through a throttled callback
 * that converts the position to a volume and dispatches play, which sets the track and records the
 * value in the store. The recorded value gives the slider its place the next time it is mounted.
 */
import Slider from '@react-native-community/slider';
import throttle from 'lodash-es/throttle';
import { useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { IconView } from '../../base/icons/components/IconView';
import { IconVolumeUp } from '../../base/icons/constants';
import { MEDIA_TYPE } from '../../base/media/constants';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import type { Thunk } from '../../base/redux/types';
import { AppTheme } from '../../base/theme/constants';
import { getTrackByMediaTypeAndParticipant, getTrackState } from '../../base/tracks/functions';
import { setVolume } from '../../filmstrip/actions';
import { NATIVE_VOLUME_SLIDER_SCALE, toPosition, toVolume } from '../volume';

const { palette, spacing } = AppTheme;
/**
 * In milliseconds. The first move takes effect at once, further moves at most once in this time,
 * and the last position is still applied when the moves stop.
 */
const THROTTLE = 500;

const play =
    (participantId: string, volume: number): Thunk =>
    (dispatch, getState) => {
        // Without an audio track nothing is set here, but the volume is stored all the same, and
        // the middleware applies it when a track is added.
        getTrackByMediaTypeAndParticipant(
            getTrackState(getState()),
            MEDIA_TYPE.AUDIO,
            participantId
        )?.virelTrack?.setVolume(volume);
        dispatch(setVolume(participantId, volume));
    };

/** How loud somebody is played here. */
export function ParticipantVolumeSlider({ participantId }: { participantId: string }) {
    const { t } = useTranslation();
    const dispatch = useDispatch();
    // With startSilent the slider gets no handler: moving it then changes neither the track nor
    // the store.
    const isSilent = useSelector(state => Boolean(state['features/base/config'].startSilent));
    const volume = useSelector(state => state['features/filmstrip'].participantsVolume[participantId]);
    // From here on the slider keeps its own place.
    const [start] = useState(() => toPosition(volume));
    // The throttled function has to outlive a render, as a new one would start with a timer of its
    // own and let moves through too often. Nothing cancels it, so a last call that is still
    // waiting runs even after the menu has closed, for the participant it was made for.
    const change = useMemo(
        () =>
            throttle((position: number) => {
                dispatch(play(participantId, toVolume(position)));
            }, THROTTLE),
        [dispatch, participantId]
    );

    return (
        <View style={styles.row}>
            <IconView color={palette.icon01} size={24} src={IconVolumeUp} />
            <Slider
                accessibilityLabel={t('volumeSlider')}
                maximumTrackTintColor={palette.ui05}
                maximumValue={NATIVE_VOLUME_SLIDER_SCALE}
                minimumTrackTintColor={palette.action01}
                minimumValue={0}
                onValueChange={isSilent ? undefined : change}
                style={styles.slider}
                thumbTintColor={palette.icon01}
                value={start}
            />
        </View>
    );
}

const styles = StyleSheet.create({
    row: {
        alignItems: 'center',
        flexDirection: 'row',
        gap: spacing[3],
        paddingBottom: spacing[3],
        paddingHorizontal: spacing[3],
        paddingTop: spacing[2]
    },
    slider: {
        flex: 1,
        height: spacing[6]
    }
});
