import type { User } from '@react-native-google-signin/google-signin';
import { useCallback, useEffect, useRef, useState } from 'react';

import {
    type BroadcastEntry,
    findGoogleUser,
    getYouTubeLiveStreams,
    signInWithGoogle,
    signOutOfGoogle
} from './googleClient';
import { logger } from './logger';

interface GoogleAccount {
    /** The phone can sign in to Google. */
    isAvailable: boolean;
    /** Of whoever is signed in. */
    email?: string;
    /** Their live streams, once these are known. */
    broadcasts?: BroadcastEntry[];
}

/** The user's Google account for as long as a screen is open. Nothing of it is kept by this client. */
export function useGoogleAccount() {
    const [account, setAccount] = useState<GoogleAccount>({ isAvailable: false });
    const turn = useRef(0);

    /** Takes over what Google says, unless something newer was asked or the screen is gone. */
    const run = useCallback(async (ask: () => Promise<User | undefined>) => {
        const mine = ++turn.current;
        const update = (next: GoogleAccount) => mine === turn.current && setAccount(next);

        try {
            const email = (await ask())?.user.email;

            update({ email, isAvailable: true });
            if (email) {
                update({ broadcasts: await getYouTubeLiveStreams(), email, isAvailable: true });
            }
        } catch (error) {
            logger.error('Google API error. Possible cause: bad config.', error);
        }
    }, []);

    useEffect(() => {
        run(findGoogleUser);

        return () => {
            turn.current++;
        };
    }, [run]);

    return {
        ...account,
        /** Who turns back from Google's sign-in stays signed out. */
        signIn: () => run(signInWithGoogle),
        signOut: () => run(signOutOfGoogle)
    };
}
