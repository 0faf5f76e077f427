import { i18nInstance } from '../base/i18n/i18next';
import type { RootState } from '../base/redux/types';

/** People can be searched for and invited one by one. */
export const addPeopleFeatureControl = (_state: RootState): boolean => false;

/** What is shared to invite others. */
export const getShareInfoText = async (
    _state: RootState,
    inviteURL: string,
    _useHtml?: boolean,
    _skipDialIn?: boolean
): Promise<string> => i18nInstance.t('share.mainText', { roomUrl: inviteURL });
