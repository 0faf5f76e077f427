import type { User } from '@react-native-google-signin/google-signin';

import { YOUTUBE_API_URL } from '../base/config/build';
import { askService, ServiceError } from '../base/util/serviceClient';

const GOOGLE_SCOPE_YOUTUBE = 'https://www.googleapis.com/auth/youtube.readonly';

/** One live stream of the user's. */
export interface BroadcastEntry {
    key: string;
    title: string;
}

/** Loaded when it is needed: where the host doesn't link the library, that fails, and so there is no Google account. */
const load = async () => (await import('@react-native-google-signin/google-signin')).GoogleSignin;

/** The account that the phone remembers, if any; rejects on a phone without Google's services. */
export async function findGoogleUser(): Promise<User | undefined> {
    const google = await load();

    if (!(await google.hasPlayServices({ showPlayServicesUpdateDialog: false }))) {
        throw new Error('This phone has no Google services');
    }
    google.configure({ offlineAccess: false, scopes: [GOOGLE_SCOPE_YOUTUBE] });
    try {
        const { data } = await google.signInSilently();

        return data ?? undefined;
    } catch {
        return undefined;
    }
}

/** Shows Google's own sign-in; nothing when the user turned back. */
export const signInWithGoogle = async (): Promise<User | undefined> =>
    (await (await load()).signIn()).data ?? undefined;

export async function signOutOfGoogle(): Promise<undefined> {
    await (await load()).signOut();
}

/** The live streams of the account. The phone goes on giving a token that has expired, until it is told to forget it. */
export async function getYouTubeLiveStreams(): Promise<BroadcastEntry[]> {
    const google = await load();
    const { accessToken } = await google.getTokens();

    try {
        return await listLiveStreams(accessToken);
    } catch (error) {
        if (!(error instanceof ServiceError && error.status === 401)) {
            throw error;
        }
        await google.clearCachedAccessToken(accessToken);

        return listLiveStreams((await google.getTokens()).accessToken);
    }
}

/** Each once, by the title of its first broadcast. */
async function listLiveStreams(jwt: string): Promise<BroadcastEntry[]> {
    const { items = [] } = await askService(`${YOUTUBE_API_URL}/liveBroadcasts`, {
        jwt,
        query: { broadcastType: 'all', mine: 'true', part: 'id,snippet,contentDetails,status' }
    });
    const titles = new Map<string, string>();

    for (const { contentDetails, snippet, status } of items) {
        const id = contentDetails?.boundStreamId;

        if (id && status?.lifeCycleStatus !== 'complete' && !titles.has(id)) {
            titles.set(id, snippet?.title ?? '');
        }
    }
    const streams = await Promise.all(
        [...titles].map(async ([id, title]) => {
            const answer = await askService(`${YOUTUBE_API_URL}/liveStreams`, {
                jwt,
                query: { part: 'id,snippet,cdn,status', id }
            });

            return { key: answer.items?.[0]?.cdn?.ingestionInfo?.streamName, title };
        })
    );

    return streams.filter(({ key }) => key);
}
