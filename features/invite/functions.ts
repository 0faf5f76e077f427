import { i18nInstance } from '../base/i18n/i18next';
import type { RootState } from '../base/redux/types';
import { parseURIString, safeDecodeURIComponent } from '../base/util/uri';
import { getDialInfoText } from './dialIn';

/** People can be searched for and invited one by one. */
export const addPeopleFeatureControl = (_state: RootState): boolean => false;

/** What is shared to invite others. */
export async function getShareInfoText(
    state: RootState,
    inviteURL: string,
    useHtml = false,
    skipDialIn = false
): Promise<string> {
    const link = useHtml ? `<a href="${inviteURL}">${inviteURL}</a>` : inviteURL;
    const room = safeDecodeURIComponent(parseURIString(inviteURL)?.room ?? '');

    return i18nInstance.t('share.mainText', { roomUrl: link }) + (skipDialIn ? '' : await getDialInfoText(state, room));
}
