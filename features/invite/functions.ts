import { i18nInstance } from '../base/i18n/i18next';
import type { RootState } from '../base/redux/types';

/** The text that invites somebody to the meeting. */
export const getShareInfoText = async (
    _state: RootState,
    inviteUrl: string,
    _useHtml?: boolean,
    _skipDialIn?: boolean
): Promise<string> => i18nInstance.t('share.mainText', { roomUrl: inviteUrl });
