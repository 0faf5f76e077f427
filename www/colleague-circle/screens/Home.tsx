import { useLayoutEffect, useRef, useState } from 'preact/hooks';

import { ICON, useHere, useReturn, useShown, useTitleBar } from '../../foundation/nav';
import { pressBack } from '../../foundation/page/backKey';
import { afterFrame } from '../../foundation/page/frame';
import { shieldPage } from '../../foundation/page/taps';
import { Avatar, Empty, eachRow, PullArea, useFirst } from '../../foundation/ui';
import { useAccounts } from '../accounts';
import { client } from '../api';
import type { UnreadSummary } from '../api/records';
import { CommentBar } from '../parts/CommentBar';
import { Cover } from '../parts/Cover';
import { Icon } from '../parts/Icon';
import { ListFoot } from '../parts/ListFoot';
import { t } from '../phrases';
import { publishChoice } from '../publish/openPublisher';
import { changeCover, openAlbum, openHot, openMessages } from '../routes';
import { signIn } from '../session';
import { useListChanges, withNews } from '../topic/store';
import { TopicCard } from '../topic/TopicCard';
import { usePosts } from '../topic/usePosts';
import { useWriting } from '../topic/useWriting';

/** Asked for again whenever the user comes back to the feed. */
function useUnread() {
    const [summary, setSummary] = useState<UnreadSummary>();
    const isHere = useHere();
    const load = () => client.getNewMsgCount().then(setSummary, () => undefined);

    useShown(() => afterFrame(load));
    useReturn(() => isHere() && load());

    return { summary, load, forget: () => setSummary(undefined) };
}

function UnreadBadge({ summary, forget }: ReturnType<typeof useUnread>) {
    const newest = summary?.messages?.[0];

    function open() {
        forget();
        openMessages();
    }

    return newest ? (
        <button type='button' class='badge' onClick={open}>
            <Avatar name={newest.producer?.nickname ?? ''} src={newest.producer?.avatar} />
            {summary.numberOfUnread}
            {t('home.content.newMessage')}
        </button>
    ) : null;
}

let ahead: ReturnType<typeof client.getTopics> | undefined;

/** So long the screen waits for its first posts, rather than come without them and then change. */
const MOMENT_MS = 150;

/** Signs in, and has the first posts on their way while the screen is drawn. */
export async function prepareHome() {
    await signIn();
    ahead = client.getTopics('');
    await Promise.race([
        // The screen tells it, when it is there.
        ahead.catch(() => undefined),
        new Promise(resolve => setTimeout(resolve, MOMENT_MS))
    ]);
}

function takeAhead(last: string) {
    const page = ahead ?? client.getTopics(last);

    ahead = undefined;

    return page;
}

/** More than that no screen shows at once. */
const FIRST = 2;

export function Home() {
    const { me, portraits } = useAccounts();
    // What comes may depend on who asks, and shows the user's own portrait.
    const feed = usePosts(takeAhead, [me._id, portraits], t('home.message.requestFailed'));
    const unread = useUnread();
    const scroller = useRef<HTMLDivElement>(null);
    const { subject, write, bar } = useWriting();
    const { items, change, reload } = feed;
    const isHere = useHere();
    const shown = useFirst(items, FIRST);

    function refresh() {
        unread.load();

        return reload();
    }

    useTitleBar({
        title: t('home.title'),
        left: { icon: ICON.back, hook: 'indexGetOut', onTap: pressBack },
        right: [{ icon: ICON.add, hook: 'createTopic', onTap: () => publishChoice() }]
    });
    // A new post moves all below it under the finger, unless another screen lies over them.
    // biome-ignore lint/correctness/useExhaustiveDependencies: only another first post moves the others.
    useLayoutEffect(() => (items.length ? () => void (isHere() && shieldPage()) : undefined), [items[0]]);
    useListChanges(news => {
        change(ids => withNews(ids, news));
        if ('published' in news) {
            scroller.current!.scrollTop = 0;
        }
    });

    return (
        <div class='screen'>
            <div ref={scroller} class='scroller feed'>
                <PullArea onPull={refresh}>
                    <Cover account={me} onCover={changeCover} onAvatar={() => openAlbum(me._id)}>
                        <button type='button' class='hot-button' onClick={openHot}>
                            <Icon name='flame' size={16} />
                            {t('home.button.hot')}
                        </button>
                    </Cover>
                    <UnreadBadge {...unread} />
                    <ul class='topics'>{eachRow(shown, id => id && <TopicCard key={id} id={id} write={write} />)}</ul>
                    {shown.length === items.length && (
                        <ListFoot
                            list={feed}
                            failed={t('home.message.requestFailed')}
                            empty={<Empty text={t('home.message.noTopics')} />}
                        />
                    )}
                </PullArea>
            </div>
            {subject && <CommentBar key={bar(subject.topicId).subject} {...bar(subject.topicId)} />}
        </div>
    );
}
