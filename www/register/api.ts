import {
    answerTo,
    authRequest,
    getApiConfig,
    getAppInfo,
    getDeviceInfo,
    type OrgEntry,
    request,
    resultOf
} from '../foundation/kit';
import { joinUrl, withQuery } from '../foundation/page/address';
import type { Names } from '../organization/rules/names';
import { CODE_LENGTH } from './limits';

const SURVIVAL_SECONDS = 300;

/** Nobody is signed in yet. */
const post = <T>(path: string, body: unknown) => request<T>(path, { method: 'POST', body }).then(resultOf);

export interface Verified {
    /** The ticket with which the sign-in goes on. */
    pin_code: string;
    user?: { username?: string; status?: string };
}

export const api = {
    /** Has a code sent to the phone. `address` is the phone's own one in the network. */
    getVerifyCode: (phone: string, address: string, signUp: boolean, captcha = '') =>
        post('/secure-codes', {
            bits: CODE_LENGTH,
            frozen_seconds: 60,
            survival_seconds: SURVIVAL_SECONDS,
            type: 'phone',
            addresser: address,
            subsystem: answerTo(getAppInfo).app_name,
            recipient: phone,
            captcha,
            domain_id: answerTo(getDeviceInfo).domain_id,
            check_in: signUp
        }),

    /** The address of a picture whose text the user must type to get one more code. */
    getLetterVerifyCode: (phone: string, address: string) =>
        withQuery(joinUrl(answerTo(getApiConfig).base_path, '/secure-captchas'), {
            bits: CODE_LENGTH,
            survival_seconds: SURVIVAL_SECONDS,
            addresser: address,
            recipient: phone,
            width: 120,
            height: 40
        }),

    preUserRegistry: (phone: string, address: string, code: string) =>
        post<Verified>('/pre-user-registry', {
            ip: address,
            username: phone,
            secure_code: code,
            domain_id: answerTo(getDeviceInfo).domain_id
        }),

    sign: (record: Record<string, unknown>) =>
        post<{ access_token: string; client_id: string }>('/user-registry', record),

    searchOrgs: (query: string) =>
        authRequest<OrgEntry[] | null>('/organizations', { query: { query } }).then(found => found ?? []),

    createOrganizations: (names: Names, logo: string) =>
        authRequest<{ org_code: string }>('/admin/organizations', {
            method: 'POST',
            body: { ...names, sn: 'sn', tel: 'tel', logo, serialNo: 'serialNo' }
        })
};
