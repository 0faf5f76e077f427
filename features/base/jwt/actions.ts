/*
 * Turns a meeting's token into state and lends its user to the local participant. A new token
 * first undoes what the last one gave, then its claims are read and put on the participant, and
 * only then does SET_JWT store them. The stored user is what later tells the token's values from
 * the user's own, so this order matters.
 */
import { participantUpdated } from '../participants/actions';
import { getLocalParticipant } from '../participants/functions';
import type { Participant } from '../participants/types';
import type { Store, Thunk } from '../redux/types';
import { decodeJwt } from './functions';
import { logger } from './logger';
import type { JwtState, JwtUser } from './types';

type Profile = Pick<Partial<Participant>, 'avatarURL' | 'email' | 'features' | 'jwtId' | 'name'>;

/** Takes a token and what it says, and lets the local participant take or give back the token's user. */
export function setJWT(jwt?: string): Thunk {
    return (dispatch, getState) => {
        const store = { dispatch, getState };

        // Must come before SET_JWT: giveBackUser compares the participant with the old token's
        // user, which that action overwrites. The same token again gives nothing back.
        if (jwt !== getState()['features/base/jwt'].jwt) {
            giveBackUser(store);
        }
        // Reading the token already updates the participant, before this action is sent. A token
        // that can't be read is stored with no claims beside it.
        dispatch({ type: 'SET_JWT', jwt, ...(jwt && readToken(store, jwt)) });
    };
}

function readToken(store: Store, jwt: string): JwtState | undefined {
    try {
        const { payload } = decodeJwt(jwt);

        return payload && readPayload(store, payload);
    } catch (error) {
        logger.error('Failed to decode the token', (error as Error).name);
    }
}

function readPayload(store: Store, payload: Record<string, any>): JwtState {
    const { context, email, iss, name, picture, sub } = payload;
    // With a context only its user counts, even if it is missing; the top-level claims serve
    // tokens without a context.
    const user = readUser(context ? (context.user ?? {}) : { avatar: picture, email, name });

    updateLocalParticipant(store, {
        avatarURL: user?.avatarURL,
        email: user?.email,
        features: context?.features,
        jwtId: user?.id,
        name: user?.name
    });

    return {
        issuer: iss,
        user,
        ...(context && {
            callee: context.callee,
            group: context.group,
            server: context.server,
            tenant: context.tenant || sub || undefined
        }),
        ...(context?.user?.role === 'visitor' && { preferVisitor: true })
    };
}

function readUser(user: Record<string, unknown>): JwtUser | undefined {
    const text = (value: unknown) => (typeof value === 'string' ? value.trim() : undefined);
    // Values that aren't text are dropped: an email of 7 becomes undefined, while " Dr. Anna "
    // becomes "Dr. Anna". The recorder flag may be true or "true"; anything else leaves it out.
    const fields: JwtUser = {
        avatarURL: text(user.avatarUrl) ?? text(user.avatar),
        email: text(user.email),
        hiddenFromRecorder: String(user['hidden-from-recorder']) === 'true' || undefined,
        id: text(user.id),
        name: text(user.name)
    };
    const given = Object.entries(fields).filter(([, value]) => value !== undefined);

    return given.length > 0 ? Object.fromEntries(given) : undefined;
}

function updateLocalParticipant({ dispatch, getState }: Store, profile: Profile) {
    const local = getLocalParticipant(getState());
    // Empty values are left out, so a token without an email doesn't wipe the one the participant
    // has.
    const given = Object.fromEntries(Object.entries(profile).filter(([, value]) => value));

    // An id alone changes nothing; it only travels along with one of these four.
    if (local && (given.avatarURL || given.email || given.name || given.features)) {
        dispatch(participantUpdated({ ...given, id: local.id, local: true }));
    }
}

/** What came from the last token goes; the user's own settings stand in its place again. */
function giveBackUser({ dispatch, getState }: Store) {
    const local = getLocalParticipant(getState());
    const { jwt, user } = getState()['features/base/jwt'];

    if (!local || !jwt) {
        return;
    }
    const { avatarURL, displayName, email } = getState()['features/base/settings'];
    const own = { avatarURL, email, name: displayName };
    // Features and id come from tokens alone, so they are cleared whatever the participant holds.
    const restored: Profile = { features: undefined, jwtId: undefined };

    for (const field of ['avatarURL', 'email', 'name'] as const) {
        // Only a value that is still the token's is replaced. A name changed since then differs
        // from the token's and stays.
        if (user?.[field] && local[field] === user[field]) {
            restored[field] = own[field] || undefined;
        }
    }
    dispatch(participantUpdated({ ...restored, id: local.id, local: true }));
}
