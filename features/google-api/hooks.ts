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

const GOOGLE_ERROR = 'Google API error. Possible cause: bad config.';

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

    /** Takes over what Google says. Without an answer all stays as it was. */
    const run = useCallback(async (ask: () => Promise<User | undefined>) => {
        try {
            const email = (await ask())?.user.email;
            const mine = ++turn.current;

            setAccount({ email, isAvailable: true });
            if (email) {
                const broadcasts = await findBroadcasts();

                if (mine === turn.current) {
                    setAccount({ broadcasts, email, isAvailable: true });
                }
            }
        } catch (error) {
            logger.error(GOOGLE_ERROR, error);
        }
    }, []);

    useEffect(() => void run(findGoogleUser), [run]);

    return {
        ...account,
        /** Who turns back from Google's sign-in stays signed out. */
        signIn: () => run(signInWithGoogle),
        signOut: () => run(signOutOfGoogle)
    };
}

/** None, and so the way to YouTube, where the account's live streams can't be had. */
async function findBroadcasts(): Promise<BroadcastEntry[]> {
    try {
        return await getYouTubeLiveStreams();
    } catch (error) {
        logger.error(GOOGLE_ERROR, error);

        return [];
    }
}
