/*
 * Describes what is kept of a token, what may be wrong with one, and the token's place in the
 * store.
 */
import type { JWT_VALIDATION_ERRORS } from './constants';

export interface JwtUser {
    avatarURL?: string;
    email?: string;
    /**
     * Present only when true.
     */
    hiddenFromRecorder?: boolean;
    id?: string;
    name?: string;
}

/** The claims are read, never verified: that is the server's part. */
export interface JwtState {
    callee?: { name?: string; [key: string]: unknown };
    group?: string;
    issuer?: string;
    jwt?: string;
    /**
     * Set only for the role "visitor", otherwise absent.
     */
    preferVisitor?: boolean;
    server?: unknown;
    /**
     * The context's tenant, or else the token's "sub".
     */
    tenant?: string;
    user?: JwtUser;
}

export interface JwtValidationError {
    key: (typeof JWT_VALIDATION_ERRORS)[keyof typeof JWT_VALIDATION_ERRORS];
    /**
     * Only for errors about a single feature, to name it in the text.
     */
    args?: { feature: string };
}

declare module '../redux/types' {
    interface RootState {
        'features/base/jwt': JwtState;
    }
    interface Actions {
        /**
         * Carries the whole new state, not a change to it.
         */
        SET_JWT: JwtState;
    }
}
