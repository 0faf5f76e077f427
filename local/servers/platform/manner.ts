/*
 * Successful answers carry status 0 and a result, null when undefined; refusals carry none.
 */
import type { Manner } from '../answer';

export const TOKEN_NOT_FOUND = 10011;

export const platformManner: Manner = {
    done: (result = null) => ({ status: 0, message: '', result }),
    refused: (status, message) => ({ status, message }),
    badRequest: 400
};
