/*
 * Shows a bottom sheet with one participant's connection status, bitrate, packet loss, resolution
 * and codecs. While it is open, useStatusTexts subscribes to that participant's records and folds
 * each one into the texts through updateStatusTexts, and the new texts render the rows again. The
 * emitter does not replay earlier records, so the sheet opens with the unknown texts and fills in
 * as records arrive.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { BottomSheet } from '../../base/dialog/components/BottomSheet';
import { IconView } from '../../base/icons/components/IconView';
import { IconArrowDownLarge, IconArrowUpLarge } from '../../base/icons/constants';
import { MEDIA_TYPE } from '../../base/media/constants';
import { ParticipantMenuHeader } from '../../base/participants/components/ParticipantMenuHeader';
import { getParticipantDisplayName } from '../../base/participants/functions';
import { useGetState, useSelector } from '../../base/redux/hooks';
import { AppTheme } from '../../base/theme/constants';
import { getTrackByMediaTypeAndParticipant } from '../../base/tracks/functions';
import { type ParticipantStats, statsEmitter } from '../statsEmitter';
import { NO_STATUS_TEXTS, updateStatusTexts } from '../statusTexts';

/** How well a participant is connected, as it is measured. */
export function ConnectionStatusSheet({ participantId }: { participantId: string }) {
    const { t } = useTranslation();
    const name = useSelector(state => getParticipantDisplayName(state, participantId));
    // Until the first record, connection is 'N/A' and not a catalogue key; i18next by default
    // gives back a key it cannot find, so t leaves it as it is.
    const texts = useStatusTexts(participantId);
    // palette is a module constant declared further down, which works here because it is read on
    // render, after the module has run.
    const down = <IconView color={palette.icon01} size={16} src={IconArrowDownLarge} />;
    const up = <IconView color={palette.icon01} size={16} src={IconArrowUpLarge} />;

    return (
        <BottomSheet renderHeader={() => <ParticipantMenuHeader displayName={name} participantId={participantId} />}>
            <View style={styles.rows}>
                <Row title='connectionindicator.status'>
                    <Text style={styles.text}>{t(texts.connection)}</Text>
                </Row>
                <Row title='connectionindicator.bitrate'>
                    {down}
                    <Text style={styles.text}>{texts.download}</Text>
                    {up}
                    <Text style={styles.text}>{texts.upload} Kbps</Text>
                </Row>
                <Row title='connectionindicator.packetloss'>
                    {down}
                    <Text style={styles.text}>{texts.lostDownload}</Text>
                    {up}
                    <Text style={styles.text}>{texts.lostUpload}</Text>
                </Row>
                <Row title='connectionindicator.resolution'>
                    <Text style={styles.text}>{texts.resolution}</Text>
                </Row>
                <Row title='connectionindicator.codecs'>
                    <Text style={styles.text}>{texts.codecs}</Text>
                </Row>
            </View>
        </BottomSheet>
    );
}

/**
 * Takes a catalogue key as title and trims its translation, so that blanks around it do not add to
 * the gap that the row's style sets.
 */
function Row({ children, title }: { children: ReactNode; title: string }) {
    const { t } = useTranslation();

    return (
        <View style={styles.row}>
            <Text style={styles.title}>{t(title).trim()}</Text>
            {children}
        </View>
    );
}

function useStatusTexts(participantId: string) {
    const getState = useGetState();
    const [texts, setTexts] = useState(NO_STATUS_TEXTS);

    useEffect(() => {
        const update = (stats: ParticipantStats) => {
            const tracks = getState()['features/base/tracks'];
            // The streaming status is looked up when a record arrives, so a change of status alone
            // shows with the next record.
            const video = getTrackByMediaTypeAndParticipant(tracks, MEDIA_TYPE.VIDEO, participantId);

            // Works on the previous texts, because a record may hold a single measure: one with a
            // bitrate alone must not wipe out the resolution told before.
            setTexts(previous => updateStatusTexts(previous, stats, video?.streamingStatus));
        };

        statsEmitter.subscribeToClientStats(participantId, update);

        // Needs the very function that was subscribed; otherwise a closed sheet would go on
        // receiving records.
        return () => statsEmitter.unsubscribeToClientStats(participantId, update);
    }, [getState, participantId]);

    return texts;
}

const { palette, spacing, typography } = AppTheme;

const styles = StyleSheet.create({
    row: {
        alignItems: 'center',
        flexDirection: 'row',
        gap: spacing[1],
        minHeight: spacing[5]
    },
    rows: {
        paddingBottom: spacing[3],
        paddingHorizontal: spacing[3]
    },
    text: {
        ...typography.bodyShortRegularLarge,
        color: palette.text01,
        flexShrink: 1
    },
    title: {
        ...typography.bodyShortBoldLarge,
        color: palette.text01
    }
});
