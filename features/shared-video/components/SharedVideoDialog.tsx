/*
 * Asks for a link and starts its video for the whole meeting. A submit that returns true closes
 * the dialog, while false keeps it open with the typed link and a message.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';

import { TextInputDialog } from '../../base/dialog/components/TextInputDialog';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import { playSharedVideo } from '../actions';
import { extractYoutubeIdOrURL, getSharedVideo } from '../functions';

/** Takes the link of a video that all shall watch. */
export function SharedVideoDialog() {
    const { t } = useTranslation();
    const dispatch = useDispatch();
    // Somebody else may be faster.
    const isRunning = useSelector(state => getSharedVideo(state).videoUrl !== undefined);
    // The key of the message from the last refused submit; there is none until one has been
    // refused.
    const [problem, setProblem] = useState<string>();

    return (
        <TextInputDialog
            messageKey={problem}
            onSubmit={link => {
                // A YouTube link is cut down to its id of eleven characters, another web address
                // comes back trimmed, and anything else gives undefined.
                const video = extractYoutubeIdOrURL(link);

                if (video && !isRunning) {
                    dispatch(playSharedVideo(video));

                    return true;
                }
                // A usable link gets here only because a video is already running, so `video`
                // alone tells the two messages apart.
                setProblem(video ? 'dialog.alreadySharedVideoMsg' : 'dialog.sharedVideoDialogError');

                return false;
            }}
            textInputProps={{
                autoCapitalize: 'none',
                autoCorrect: false,
                inputMode: 'url',
                placeholder: t('dialog.sharedVideoLinkPlaceholder')
            }}
            titleKey='dialog.shareVideoTitle'
        />
    );
}
