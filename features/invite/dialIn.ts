import { i18nInstance } from '../base/i18n/i18next';
import type { RootState } from '../base/redux/types';
import { askService } from '../base/util/serviceClient';
import { appendURLParam, getURLWithoutParams } from '../base/util/uri';
import { logger } from './logger';

/** Nobody waits longer for a phone number that is only one line of the text. */
const TIMEOUT = 6000;

const DIAL_IN_INFO_PAGE_PATH_NAME = 'static/dialInInfo.html';

/** A list, or in older deployments lists by country. */
type DialInNumbers =
    { default?: boolean; formattedNumber: string }[] | { numbers?: Record<string, string[]>; numbersEnabled?: boolean };

function getDefaultPhoneNumber(numbers: DialInNumbers): string | undefined {
    return Array.isArray(numbers)
        ? (numbers.find(number => number.default) ?? numbers[0])?.formattedNumber
        : Object.values(numbers.numbers ?? {})[0]?.[0];
}

/** How to take part in a room by phone; nothing where the deployment doesn't offer it. */
export async function getDialInfoText(state: RootState, room: string): Promise<string> {
    const { dialInConfCodeUrl, dialInNumbersUrl, hosts } = state['features/base/config'];
    const { locationURL } = state['features/base/connection'];

    if (!dialInConfCodeUrl || !dialInNumbersUrl || !hosts?.muc || !locationURL) {
        return '';
    }
    const address = getURLWithoutParams(locationURL).href;
    const conference = `${room}@${hosts.muc}`;
    const page =
        state['features/dynamic-branding'].didPageUrl ||
        address.slice(0, address.lastIndexOf('/') + 1) + DIAL_IN_INFO_PAGE_PATH_NAME;
    let defaultDialInNumber = '';

    try {
        const [numbers, pin] = await Promise.all([
            askService(dialInNumbersUrl, { query: { conference }, timeout: TIMEOUT }),
            askService(dialInConfCodeUrl, { query: { conference, url: address }, timeout: TIMEOUT })
        ]);

        if (!pin.conference || !pin.id) {
            throw new Error(pin.message);
        }
        defaultDialInNumber = [
            i18nInstance.t('info.dialInNumber'),
            getDefaultPhoneNumber(numbers) ?? '',
            i18nInstance.t('info.dialInConferenceID'),
            `${pin.id}#\n\n`
        ].join(' ');
    } catch (error) {
        logger.error('Error fetching numbers or conferenceID', error);
    }

    return i18nInstance.t('share.dialInfoText', {
        defaultDialInNumber,
        dialInfoPageUrl: appendURLParam(page, 'room', room)
    });
}
