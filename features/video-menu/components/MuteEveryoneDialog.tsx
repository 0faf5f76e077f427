/*
 * Asks before everybody, or everybody but those in exclude, is muted for one kind of media. An
 * empty exclude selects the texts for all and adds a switch for moderation, whose position is kept
 * in the dialog until the user confirms. Confirming dispatches muteAllParticipants and, for all,
 * requestModeration with that position.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';

import { requestModeration } from '../../av-moderation/actions';
import { isEnabledFromState } from '../../av-moderation/functions';
import { ConfirmationDialog } from '../../base/dialog/components/ConfirmationDialog';
import { getLocalParticipant, getParticipantDisplayName } from '../../base/participants/functions';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import { Divider } from '../../base/ui/components/Divider';
import { ToggleRow } from '../../base/ui/components/ToggleRow';
import { muteAllParticipants } from '../actions';

/**
 * Translation keys by media type, so that the component need not branch on audio or video. Both
 * entries must keep the same shape, since the component reads either one through texts.
 */
const MEDIA = {
    audio: {
        confirm: 'dialog.muteParticipantButton',
        everyone: {
            free: 'dialog.muteEveryoneDialog',
            moderated: 'dialog.muteEveryoneDialogModerationOn',
            title: 'dialog.muteEveryoneTitle'
        },
        others: { description: 'dialog.muteEveryoneElseDialog', title: 'dialog.muteEveryoneElseTitle' },
        permission: 'dialog.moderationAudioLabel'
    },
    video: {
        confirm: 'dialog.muteEveryonesVideoDialogOk',
        everyone: {
            free: 'dialog.muteEveryonesVideoDialog',
            moderated: 'dialog.muteEveryonesVideoDialogModerationOn',
            title: 'dialog.muteEveryonesVideoTitle'
        },
        others: { description: 'dialog.muteEveryoneElsesVideoDialog', title: 'dialog.muteEveryoneElsesVideoTitle' },
        permission: 'dialog.moderationVideoLabel'
    }
};

interface Props {
    exclude?: string[];
    mediaType: 'audio' | 'video';
}

/** Mutes everybody, or everybody else. Who mutes all decides as well whether they may unmute by themselves. */
export function MuteEveryoneDialog({ exclude = [], mediaType }: Props) {
    const { t } = useTranslation();
    const dispatch = useDispatch();
    const texts = MEDIA[mediaType];
    const isForAll = exclude.length === 0;
    // The store only gives the first position. If moderation changes while the dialog is open,
    // what the user sees and has chosen stays as it is.
    const [isModerated, setModerated] = useState(useSelector(state => isEnabledFromState(mediaType, state)));
    // The result is one string and not an array, so that useSelector finds it equal while the
    // names stay the same. The order is that of exclude: the local id followed by Ben's gives the
    // text for oneself, a comma and then Ben.
    const whom = useSelector(state =>
        exclude
            .map(id =>
                id === getLocalParticipant(state)?.id
                    ? t('dialog.muteEveryoneSelf')
                    : getParticipantDisplayName(state, id)
            )
            .join(', ')
    );
    const free = isForAll ? texts.everyone.free : texts.others.description;
    const description = isModerated ? texts.everyone.moderated : free;
    const mute = () => {
        dispatch(muteAllParticipants(exclude, mediaType));
        // With somebody excluded no switch is shown, so moderation is left alone. Otherwise the
        // request is sent with the current position even if the user never touched the switch.
        if (isForAll) {
            dispatch(requestModeration(mediaType, isModerated));
        }
    };

    // The switch stands for a permission and isModerated for its opposite, so the value is negated
    // both ways: turning the switch on stores false.
    return (
        <ConfirmationDialog
            confirmLabel={texts.confirm}
            descriptionKey={description}
            onSubmit={mute}
            title={isForAll ? texts.everyone.title : { key: texts.others.title, params: { whom } }}
        >
            {isForAll && (
                <>
                    <Divider />
                    <ToggleRow
                        checked={!isModerated}
                        label={t(texts.permission)}
                        onChange={isAllowed => setModerated(!isAllowed)}
                        testID='moderation'
                    />
                </>
            )}
        </ConfirmationDialog>
    );
}
