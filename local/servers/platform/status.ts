import type { Manner } from '../answer';

/** What the platform's callers compare a reply's status with. */
export const Status = {
    SUCCESS: 0,
    BAD_REQUEST: 400,
    /** The person may not do this. */
    NOT_ALLOWED: 403,
    NOT_FOUND: 404,
    TOKEN_NOT_FOUND: 10011,
    ORG_IS_CREATED: 202001,
    ORG_NOT_FOUND: 202002,
    /** The join requests were decided already. */
    APPROVALED: 202003,
    CODE_VERIFY_FAILED: 201203,
    /** The ticket of a sign-in, or an invitation. */
    PIN_CODE_NOT_FOUND: 202501,
    PIN_CODE_EXPIRED: 202502,
    CAPTCHA_REQUIRED: 202513,
    CODE_NOT_FOUND: 202521,
    CODE_NOT_SUPPORTED: 202522,
    CODE_EXPIRED: 202523,
    CODE_OVER_LIMIT: 202526
} as const;

export const platformManner: Manner = {
    done: (result = null) => ({ status: Status.SUCCESS, message: '', result }),
    refused: (status, message) => ({ status, message }),
    badRequest: Status.BAD_REQUEST
};
