import { logger } from './logger';

/** Four groups of four letters or digits, such as "abcd-1234-efgh-5678". */
const FOUR_GROUPS_DASH_SEPARATED = /^(?:[a-zA-Z0-9]{4}(?:-(?!$)|$)){4}/;

/** No more of a text is tested: a deployment's pattern may take forever on a long one. */
const MAX_TESTED_LENGTH = 200;

/** Whether it may be a stream key, by the deployment's own pattern if it has one. Nothing yet typed is no mistake. */
export const looksLikeStreamKey = (text: string, pattern?: string): boolean =>
    text === '' || readPattern(pattern).test(text.trim().slice(0, MAX_TESTED_LENGTH));

function readPattern(text?: string): RegExp {
    try {
        return text ? new RegExp(text) : FOUR_GROUPS_DASH_SEPARATED;
    } catch {
        logger.warn("The deployment's pattern for stream keys is not a valid one");

        return FOUR_GROUPS_DASH_SEPARATED;
    }
}
