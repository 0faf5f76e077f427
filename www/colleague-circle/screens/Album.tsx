/*
 * Draws an account's posts grouped by day under its cover, with the same view serving the user and
 * colleagues. The id of the account comes from the route or, where the host names a person, from a
 * lookup on the server. Posts are kept as ids in a paged list and read from the shared topic store
 * while drawing, so news of a change only has to alter the ids. Whether the id is among the user's
 * accounts decides the request, the title bar, the camera and what the cover allows.
 */
import { useState } from 'preact/hooks';

import { type ScreenProps, useTitleBar } from '../../foundation/nav';
import { Empty, eachRow, Failed, Photo, useLoaded } from '../../foundation/ui';
import { useAccounts } from '../accounts';
import { client } from '../api';
import type { TopicPicture } from '../api/records';
import { beginningOf, FaceText } from '../faces/FaceText';
import { chooseAccount } from '../parts/AccountChoice';
import { Cover } from '../parts/Cover';
import { Icon } from '../parts/Icon';
import { ListFoot } from '../parts/ListFoot';
import { Waiting } from '../parts/Waiting';
import { t } from '../phrases';
import { getThumbnailImage } from '../pictures';
import { publishChoice } from '../publish/openPublisher';
import { changeCover, lastAccount, openMessages, openTopic } from '../routes';
import { type AlbumDayGroup, byDay } from '../rules/days';
import { accessToken, entry, session } from '../session';
import { LinkWords, picturesOf, textOf } from '../topic/Body';
import { topicOf, useListChanges, useTopic, withNews } from '../topic/store';
import { usePosts } from '../topic/usePosts';

/** Up to four pictures of a post, in one square. */
const Preview = ({ pictures }: { pictures: TopicPicture[] }) => (
    <span class={`preview of-${Math.min(pictures.length, 4)}`}>
        {pictures.slice(0, 4).map(({ mediaId }) => (
            <Photo key={mediaId} src={getThumbnailImage(mediaId)} />
        ))}
    </span>
);

function AlbumTopic({ id }: { id: string }) {
    // The store must hold the post before its row is drawn, as content is read from it right away.
    const topic = useTopic(id)!;
    const { content } = topic;
    // Trimmed, so that a post of blanks alone gets no empty line of words.
    const text = textOf(topic).trim();
    const pictures = picturesOf(topic);

    // The count is told from two pictures on: a post with six shows four of them and the number 6.
    return (
        <li>
            <button type='button' class='album-topic' onClick={() => openTopic(id)}>
                {pictures.length > 0 && <Preview pictures={pictures} />}
                <span class='album-words'>
                    {text && (
                        <span class='two-lines'>
                            <FaceText text={beginningOf(text)} />
                        </span>
                    )}
                    {pictures.length > 1 && <small>{t('album.list.imgsSize', { size: pictures.length })}</small>}
                    {content.kind === 'quote' && (
                        <span class='link-card'>
                            <LinkWords {...content.quote} />
                        </span>
                    )}
                </span>
            </button>
        </li>
    );
}

/** The posts of a day beside its date. Where the user may add one, today begins with a camera. */
const DayGroup = ({ day: { isToday, number, month, topics }, canAdd }: { day: AlbumDayGroup; canAdd: boolean }) => (
    <section class='day-group'>
        <h2>
            {isToday ? (
                t('album.list.today')
            ) : (
                <>
                    {number} <small>{month}</small>
                </>
            )}
        </h2>
        <ul>
            {isToday && canAdd && (
                <li>
                    <button
                        type='button'
                        class='add-topic'
                        aria-label={t('home.actionSheet.camera')}
                        onClick={() => publishChoice({ withText: false })}
                    >
                        <Icon name='camera' size={30} />
                    </button>
                </li>
            )}
            {eachRow(topics, id => (
                <AlbumTopic key={id} id={id} />
            ))}
        </ul>
    </section>
);

/** The posts of one account by day. The user's own page shows those of all their accounts. */
function AlbumOf({ id }: { id: string }) {
    const { all, me } = useAccounts();
    // The id of any of the user's accounts counts, and the cover then shows the one in use, even
    // where the id names another.
    const isMine = all.some(({ _id }) => _id === id);
    const other = useLoaded(async () => (isMine ? me : client.getUserInfoByAid(id)));
    // The user's account is read straight from the store rather than from what was loaded, so a
    // changed cover or picture shows here.
    const account = isMine ? me : other.value;
    // An own album asks without an id. Where the host opened the page for a person, even the
    // user's own album is asked for by id.
    const list = usePosts(last =>
        isMine && entry.kind !== 'person' ? client.getTopicsByAccountName(last) : client.getTopicsByAccountId(id, last)
    );

    useTitleBar({
        title: isMine ? t('album.title') : (account?.nickname ?? ''),
        right: isMine
            ? [{ title: t('album.rightBtn'), hook: 'goMessagepage', onTap: () => openMessages(true) }]
            : undefined
    });
    // A removed post goes from whichever album shows it. Other news is taken up in the user's own
    // album alone, or a post just published would turn up among a colleague's.
    useListChanges(news => {
        if ('removed' in news || isMine) {
            list.change(ids => withNews(ids, news));
        }
    });

    if (other.error !== undefined) {
        return <Failed text={t('album.message.getUserInfoFailed')} onRetry={other.reload} />;
    }

    // Empty entries are dropped before the posts are looked up. An own album without posts gets no
    // text saying so.
    return (
        <div class='album'>
            {account && (
                <Cover
                    account={account}
                    onCover={isMine ? changeCover : undefined}
                    onAvatar={isMine && session.hasMajiaFeatures ? chooseAccount : undefined}
                />
            )}
            {byDay(
                list.items.filter(Boolean).map(each => topicOf(each)!),
                isMine
            ).map(day => (
                <DayGroup key={day.key} day={day} canAdd={isMine} />
            ))}
            <ListFoot
                list={list}
                failed={t('album.message.loadingFailed')}
                empty={!isMine && <Empty text={t('album.message.noTopics')} />}
            />
        </div>
    );
}

export function Album({ params }: ScreenProps) {
    // Read once, when the screen is first drawn: a later change of lastAccount doesn't turn an
    // open album into another's.
    const [id] = useState(() => params.id || lastAccount());

    return <AlbumOf id={id} />;
}

/** The page of a colleague whom the host names by its own id. */
export function PersonPage() {
    // The cast checks nothing, so this page may be drawn only where the entry's kind is 'person'.
    const { userId, orgId } = entry as Extract<typeof entry, { kind: 'person' }>;
    // The host's id serves for this lookup alone; the album below works with the account's _id.
    const account = useLoaded(async () => client.getUserInfoByUserId(userId, await accessToken(), orgId));

    return account.value ? (
        <AlbumOf id={account.value._id} />
    ) : (
        <Waiting of={account} failed={t('home.message.getUserInfoFailed')} />
    );
}
