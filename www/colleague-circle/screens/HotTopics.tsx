/*
 * Draws a list of posts by id. The loaded value holds ids rather than posts, and each row reads
 * its own post from the topic store, so both must agree on what exists. When the store reports a
 * removed post, its id leaves the list here.
 */
import { useReturn, useTitleBar } from '../../foundation/nav';
import { Empty, eachRow, useLoaded } from '../../foundation/ui';
import { client } from '../api';
import { Age } from '../parts/Age';
import { Icon } from '../parts/Icon';
import { Name, Portrait } from '../parts/People';
import { Waiting } from '../parts/Waiting';
import { t } from '../phrases';
import { openTopic } from '../routes';
import { Body } from '../topic/Body';
import { load, useListChanges, useTopic } from '../topic/store';

function HotTopic({ id }: { id: string }) {
    // The row relies on the store holding this post; for an id it does not know, the destructuring
    // below would throw.
    const topic = useTopic(id)!;
    const { owner, date, favors, replies } = topic;

    return (
        <li class='topic hot'>
            <button type='button' class='cover-all' aria-label={t('detail.title')} onClick={() => openTopic(id)} />
            <Portrait person={owner} />
            <div class='topic-main'>
                <div class='hot-head'>
                    <h2>
                        <Name person={owner} />
                    </h2>
                    <Age date={date} />
                </div>
                <Body topic={topic} mentions={false} />
                <div class='counts'>
                    <Icon name='heart' size={16} /> {favors.length}
                    <Icon name='comment' size={16} /> {replies.length}
                </div>
            </div>
        </li>
    );
}

/** The posts that the server finds most talked about. */
export function HotTopics() {
    const loaded = useLoaded(() => load(client.getHotTopics()));
    const { value, change } = loaded;

    useTitleBar({ title: t('hot.title') });
    useReturn(loaded.reload);
    // News of other kinds has no removed field and is passed over. With a, b and c listed and b
    // removed, a and c stay.
    useListChanges(news => {
        if (value && 'removed' in news) {
            change(value.filter(id => id !== news.removed));
        }
    });

    // An empty array is truthy, so an answer without posts gets past this and ends at the empty
    // text below.
    if (!value) {
        return <Waiting of={loaded} failed={t('hot.message.getTopicsFailed')} />;
    }

    return value.length ? (
        <ul class='feed'>{eachRow(value, id => id && <HotTopic key={id} id={id} />)}</ul>
    ) : (
        <Empty text={t('hot.content.noTopics')} />
    );
}
