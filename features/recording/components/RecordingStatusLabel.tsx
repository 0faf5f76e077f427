/*
 * Shows a label for one mode, recording or stream, while that mode is running. Session status
 * feeds both the look of the label and its accessibility text, whereas separate selectors decide
 * whether it appears at all.
 */
import type { RecordingMode } from 'lib-virel-meet';
import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';

import { IconRecord, IconSites } from '../../base/icons/constants';
import { VirelRecordingConstants } from '../../base/lib-virel-meet';
import { useSelector } from '../../base/redux/hooks';
import { AppTheme } from '../../base/theme/constants';
import { StatusLabel } from '../../base/ui/components/StatusLabel';
import { getSessionStatusToShow, isBeingRecorded, isLiveStreamRunning } from '../functions';
import { getExpandedLabelKey } from '../notices';

const { mode: MODE, status: STATUS } = VirelRecordingConstants;

interface Props {
    mode: RecordingMode;
    onPress?: () => void;
}

/** Everybody can see at any time that the meeting is recorded or streamed. */
export function RecordingStatusLabel({ mode, onPress }: Props) {
    const { t } = useTranslation();
    // Any mode other than STREAM is handled as a recording, in the visibility check as well as in
    // the icon.
    const isStream = mode === MODE.STREAM;
    const status = useSelector(state => getSessionStatusToShow(state, mode));
    // A client configured with `iAmRecorder` never gets the label, whatever is running.
    const visible = useSelector(
        state =>
            (isStream ? isLiveStreamRunning(state) : isBeingRecorded(state)) &&
            !state['features/base/config'].iAmRecorder
    );

    // PENDING is translated to 'in_progress' for `StatusLabel`; every other status is passed on
    // unchanged.
    return visible ? (
        <StatusLabel
            accessibilityLabel={t(getExpandedLabelKey(mode, status))}
            icon={isStream ? IconSites : IconRecord}
            onPress={onPress}
            status={status === STATUS.PENDING ? 'in_progress' : status}
            style={styles.label}
            testID={`label.${mode}`}
        />
    ) : null;
}

const styles = StyleSheet.create({ label: { backgroundColor: AppTheme.palette.iconError } });
