/** Every post that a screen shows, once: what is done to it on one screen shows on all. */
import { useEffect, useReducer } from 'preact/hooks';

import { announcer } from '../../foundation/nav';
import type { CircleTopic } from '../api/records';

const topics = new Map<string, CircleTopic>();
const watchers = new Map<string, Set<() => void>>();

/** Takes what the server tells, and gives the ids. */
export function keep(told: CircleTopic[]) {
    for (const topic of told) {
        topics.set(topic._id, topic);
        for (const draw of watchers.get(topic._id) ?? []) {
            draw();
        }
    }

    return told.map(({ _id }) => _id);
}

export const topicOf = (id: string) => topics.get(id);

/** The phone's clock and the server's may differ by so much. */
const CLOCK_MS = 300_000;

/** When the newest post was written that is known; without one, about now. */
export const newestTime = () =>
    Math.max(0, ...[...topics.values()].map(({ date }) => Date.parse(date) || 0)) || Date.now() - CLOCK_MS;

export function change(id: string, edit: (topic: CircleTopic) => CircleTopic) {
    const topic = topics.get(id);

    if (topic) {
        keep([edit(topic)]);
    }
}

/** The post as it is now; the component is drawn again when it changes. */
export function useTopic(id: string) {
    const [, draw] = useReducer((count: number) => count + 1, 0);

    useEffect(() => {
        const watcher = () => draw(undefined);
        const all = watchers.get(id) ?? new Set();

        watchers.set(id, all.add(watcher));

        return () => void all.delete(watcher);
    }, [id]);

    return topics.get(id);
}

type News = { published: CircleTopic } | { removed: string };

const [tell, useListChanges] = announcer<News>();

export { useListChanges };

/** Lists hear of posts that came or went. */
export function tellLists(news: News) {
    if ('published' in news) {
        keep([news.published]);
    }
    tell(news);
}

/** A list's ids after the news, newest first. */
export function withNews(ids: string[], news: News) {
    const changed = 'published' in news ? news.published._id : news.removed;
    const others = ids.filter(id => id !== changed);

    return 'published' in news ? [changed, ...others] : others;
}
