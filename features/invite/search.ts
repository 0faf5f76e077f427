/*
 * Turns typed text into a list of whom it may mean. The directory and the phone check run side by
 * side, each only where its feature is enabled, and a SIP address is added last by pattern alone.
 * A phone number passes through up to two services: one that normalizes and judges it, and one
 * that is asked about the destination if the first says no.
 */
import { getMeetingRegion } from '../base/config/functions';
import type { RootState } from '../base/redux/types';
import { askService } from '../base/util/serviceClient';
import { INVITE_TYPES, SIP_ADDRESS_REGEX } from './constants';
import { isAddPeopleEnabled, isDialOutEnabled, isSipInviteEnabled } from './functions';
import { logger } from './logger';
import type { InviteResult } from './types';

export const getDigitsOnly = (text?: string): string => String(text ?? '').replace(/\D/g, '');

/**
 * At least one digit is needed, so an empty text or a lone "+" is not a number.
 */
const isPhoneLike = (text: string) => /^[\d+()\s-]*$/.test(text) && /\d/.test(text);

/** Everybody whom that text may mean: from the directory, then the text itself as a phone number and as an address. */
export async function getInviteResultsForQuery(state: RootState, query: string): Promise<InviteResult[]> {
    const text = query.trim();
    // If the directory fails, the whole search is rejected, even when the phone check succeeded.
    const [people, phone] = await Promise.all([
        text && isAddPeopleEnabled(state) ? searchDirectory(state, text) : [],
        isDialOutEnabled(state) ? checkNumber(state, text) : undefined
    ]);
    const results = [...people];

    // A phone entry from the directory takes the place of the typed number.
    if (phone && !people.some(({ type }) => type === INVITE_TYPES.PHONE)) {
        results.push(phone);
    }
    if (isSipInviteEnabled(state) && SIP_ADDRESS_REGEX.test(text)) {
        results.push({ address: text, type: INVITE_TYPES.SIP });
    }

    return results;
}

async function searchDirectory(state: RootState, text: string): Promise<InviteResult[]> {
    const { peopleSearchQueryTypes = [], peopleSearchUrl = '' } = state['features/base/config'];
    const { jwt = '' } = state['features/base/jwt'];

    try {
        const found = await askService(peopleSearchUrl, {
            query: { query: text, queryTypes: JSON.stringify(peopleSearchQueryTypes), jwt }
        });

        // Any answer that isn't a list counts as nobody found. Empty entries are dropped because
        // the caller reads the type of each one.
        return Array.isArray(found) ? found.filter(Boolean) : [];
    } catch (error) {
        logger.error('Error searching directory:', error);
        throw error;
    }
}

/** Wide digits come from Chinese keyboards, and invisible marks with numbers that are copied from a list of contacts. */
const toPlainText = (text: string) =>
    text
        .normalize('NFKC')
        .replace(/\p{Cf}/gu, '')
        .trim();

/** Without a service that knows better, every text may be called. */
async function checkNumber(state: RootState, typed: string): Promise<InviteResult | undefined> {
    const text = toPlainText(typed);
    const { dialOutAuthUrl } = state['features/base/config'];
    const entry = { originalEntry: typed, type: INVITE_TYPES.PHONE };

    if (!dialOutAuthUrl) {
        return { ...entry, allowed: true, country: '', number: text, showCountryCodeReminder: false };
    }
    if (!isPhoneLike(text)) {
        return undefined;
    }
    const hasCountryCode = text.startsWith('+');
    // A number without a plus is taken as one with country code 1: "555 0100" is sent as 15550100,
    // "1 555 0100" as the same, and "+86 10 55" as 861055.
    const answer = await askService(dialOutAuthUrl, {
        query: {
            phone: getDigitsOnly(hasCountryCode || text.startsWith('1') ? text : `1${text}`),
            region: getMeetingRegion(state)
        }
    });
    const { allow, country, phone } = answer ?? {};

    // Without a clear yes or no there is no entry. After a no the region service has the last
    // word, and a number that stays refused is still returned, with allowed set to false.
    return typeof allow === 'boolean'
        ? {
              ...entry,
              allowed: allow || (await isDestinationAllowed(state, text)),
              country,
              number: phone,
              showCountryCodeReminder: !hasCountryCode
          }
        : undefined;
}

async function isDestinationAllowed(state: RootState, phoneNumber: string): Promise<boolean> {
    const { jwt, tenant: appId = '' } = state['features/base/jwt'];

    try {
        const { allowed } = await askService(state['features/base/config'].dialOutRegionUrl ?? '', {
            body: { appId, phoneNumber },
            jwt
        });

        return Boolean(allowed);
    } catch (error) {
        logger.error('Error checking permission to dial to outbound destination', error);

        // A failure here counts as a refusal and leaves the other results intact, unlike one in
        // the directory.
        return false;
    }
}
