/*
 * Reads single settings out of the configuration in the store, with a fallback where callers need
 * a definite value. Each function goes through `getConfig`, and none changes the state.
 */
import type { RootState } from '../redux/types';
import { sanitizeUrl } from '../util/uri';
import { DEFAULT_HELP_CENTRE_URL, DEFAULT_PRIVACY_URL, DEFAULT_TERMS_URL, SECURITY_URL } from './build';
import { FEATURE_FLAGS } from './constants';

const getConfig = (state: RootState) => state['features/base/config'];

const getConfigFlag = (state: RootState, name: string) => getConfig(state).flags?.[name];

/**
 * `??` keeps an explicit `false`; a flag that is missing or `null` counts as on.
 */
export const getSsrcRewritingFeatureFlag = (state: RootState): boolean =>
    getConfigFlag(state, FEATURE_FLAGS.SSRC_REWRITING) ?? true;

export const getDisableRemoveRaisedHandOnFocus = (state: RootState): boolean =>
    getConfig(state).disableRemoveRaisedHandOnFocus || false;

/** Web addresses only: what a configuration brings is opened outside of the client. */
export function getLegalUrls(state: RootState) {
    const { helpCentreURL, legalUrls } = getConfig(state);

    // Takes the first address that `sanitizeUrl` accepts, so `helpCentreURL` goes before
    // `legalUrls.helpCentre`. The address is returned as configured; the sanitized form only
    // serves as the test.
    const pick = (fallback: string, ...configured: (string | undefined)[]) =>
        configured.find(url => sanitizeUrl(url)) ?? fallback;

    return {
        helpCentre: pick(DEFAULT_HELP_CENTRE_URL, helpCentreURL, legalUrls?.helpCentre),
        privacy: pick(DEFAULT_PRIVACY_URL, legalUrls?.privacy),
        security: pick(SECURITY_URL, legalUrls?.security),
        terms: pick(DEFAULT_TERMS_URL, legalUrls?.terms)
    };
}

export const getMeetingRegion = (state: RootState): string => getConfig(state).deploymentInfo?.region || '';

export const getRecordingSharingUrl = (state: RootState): string | undefined => getConfig(state).recordingSharingUrl;

/**
 * Either switch is enough, and the result is a real boolean even when both are missing.
 */
export const isNameReadOnly = (state: RootState): boolean =>
    Boolean(getConfig(state).disableProfile || getConfig(state).readOnlyName);
