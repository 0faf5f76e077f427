import { useEffect, useRef, useState } from 'preact/hooks';

import { go, ICON, useShown, useTitleBar } from '../../foundation/nav';
import { pressBack } from '../../foundation/page/backKey';
import { Avatar, choose, Empty, Failed, ListEnd, Loading, PullArea, usePaged } from '../../foundation/ui';
import { useAccounts } from '../accounts';
import { api, PAGE } from '../api';
import type { UnreadSummary } from '../api/records';
import { choosePublisher } from '../openPublisher';
import { CommentBar } from '../parts/CommentBar';
import { Cover } from '../parts/Cover';
import { Icon } from '../parts/Icon';
import { t } from '../phrases';
import { openAlbum, openHot, openMessages, PAGES } from '../routes';
import { keep, useListChanges } from '../topic/store';
import { TopicCard } from '../topic/TopicCard';
import { useWriting } from '../topic/useWriting';

/** Asked for again whenever the user comes back to the feed. */
function useUnread() {
    const [summary, setSummary] = useState<UnreadSummary>();
    const load = () => api.unreadSummary().then(setSummary, () => undefined);

    useShown(load);

    return { summary, load };
}

function UnreadBadge({ summary }: { summary?: UnreadSummary }) {
    const newest = summary?.messages?.[0];

    return newest ? (
        <button type='button' class='badge' onClick={() => openMessages()}>
            <Avatar name={newest.producer?.nickname ?? ''} src={newest.producer?.avatar} />
            {summary.numberOfUnread}
            {t('home.content.newMessage')}
        </button>
    ) : null;
}

async function changeCover() {
    if (await choose([{ text: t('home.actionSheet.changeCover'), value: true }])) {
        go(PAGES.cover);
    }
}

export function Home() {
    const { me } = useAccounts();
    const unread = useUnread();
    const feed = usePaged<string>((_, last = '') => api.feed(last).then(keep), PAGE);
    const scroller = useRef<HTMLDivElement>(null);
    const { subject, write, bar } = useWriting();
    const { items, state, ended, change, reload } = feed;

    useTitleBar({
        title: t('home.title'),
        left: { icon: ICON.back, hook: 'indexGetOut', onTap: pressBack },
        right: [{ icon: ICON.add, hook: 'createTopic', onTap: () => choosePublisher() }]
    });
    useListChanges(news => {
        if ('published' in news) {
            change(ids => [...keep([news.published]), ...ids]);
            scroller.current!.scrollTop = 0;
        } else {
            change(ids => ids.filter(id => id !== news.removed));
        }
    });
    const account = useRef(me._id);

    useEffect(() => {
        if (account.current !== me._id) {
            account.current = me._id;
            reload();
        }
    });

    return (
        <div class='screen'>
            <div ref={scroller} class='scroller feed'>
                <PullArea onPull={() => Promise.all([reload(), unread.load()])}>
                    <Cover account={me} onCover={changeCover} onAvatar={() => openAlbum(me._id)}>
                        <button type='button' class='hot-button' onClick={openHot}>
                            <Icon name='flame' size={16} />
                            {t('home.button.hot')}
                        </button>
                    </Cover>
                    <UnreadBadge summary={unread.summary} />
                    {!items.length && state === 'loading' && <Loading text={t('component.loadmore.loading')} />}
                    {!items.length && state === 'failed' && (
                        <Failed text={t('home.message.requestFailed')} onRetry={reload} />
                    )}
                    {!items.length && state === 'ready' && <Empty text={t('home.message.noTopics')} />}
                    <ul class='topics'>
                        {items.map(id => (
                            <TopicCard key={id} id={id} write={write} />
                        ))}
                    </ul>
                    {items.length > 0 && !ended && (
                        <ListEnd count={items.length} failed={state === 'failed'} onMore={feed.more} />
                    )}
                    {items.length > PAGE && ended && <p class='list-end'>{t('component.loadmore.noData')}</p>}
                </PullArea>
            </div>
            {subject && <CommentBar key={bar(subject.topicId).subject} {...bar(subject.topicId)} />}
        </div>
    );
}
