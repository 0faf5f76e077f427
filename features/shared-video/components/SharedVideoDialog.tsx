import { useState } from 'react';
import { useTranslation } from 'react-i18next';

import { TextInputDialog } from '../../base/dialog/components/TextInputDialog';
import { useDispatch } from '../../base/redux/hooks';
import { playSharedVideo } from '../actions';
import { extractYoutubeIdOrURL } from '../functions';

/** Takes the link of a video that all shall watch. */
export function SharedVideoDialog() {
    const { t } = useTranslation();
    const dispatch = useDispatch();
    const [isWrong, setWrong] = useState(false);

    return (
        <TextInputDialog
            messageKey={isWrong ? 'dialog.sharedVideoDialogError' : undefined}
            onSubmit={link => {
                const video = extractYoutubeIdOrURL(link);

                setWrong(!video);
                if (video) {
                    dispatch(playSharedVideo(video));
                }

                return Boolean(video);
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
