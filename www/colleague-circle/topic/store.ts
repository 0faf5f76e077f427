/** Every post that a screen shows, once: what is done to it on one screen shows on all. */
import { useEffect, useReducer } from 'preact/hooks';

import { announcer } from '../../foundation/nav';
import { client } from '../api';
import type { CircleTopic } from '../api/records';

const topics = new Map<string, CircleTopic>();
const watchers = new Map<string, Set<() => void>>();

type Edit = (topic: CircleTopic) => CircleTopic;

/** Changes that are shown before the server has agreed. */
const attempts = new Map<string, Edit>();

/** Counts questions and changes, which tells the older one. */
let turn = 0;
/** When the user changed a post. */
const changed = new Map<string, number>();

function draw(id: string) {
    for (const watcher of watchers.get(id) ?? []) {
        watcher();
    }
}

export function keep(topic: CircleTopic) {
    topics.set(topic._id, topic);
    draw(topic._id);
}

/** Keeps what the server answers, and gives the ids. A post that the user changed meanwhile is asked for again. */
export async function load(answer: Promise<CircleTopic[]>) {
    const asked = ++turn;
    const told = await answer;

    for (const topic of told) {
        if ((changed.get(topic._id) ?? 0) > asked) {
            loadOne(topic._id).catch(() => undefined);
        } else {
            keep(topic);
        }
    }

    return told.map(({ _id }) => _id);
}

export async function loadOne(id: string) {
    const answer = client.getTopicById(id);

    await load(answer.then(topic => [topic]));

    return answer;
}

export function topicOf(id: string) {
    const topic = topics.get(id);

    return topic && (attempts.get(id)?.(topic) ?? topic);
}

/** The phone's clock and the server's may differ by so much. */
const CLOCK_MS = 300_000;

/** When the newest post was written that is known; without one, about now. */
export const newestTime = () =>
    Math.max(0, ...[...topics.values()].map(({ date }) => Date.parse(date) || 0)) || Date.now() - CLOCK_MS;

export function change(id: string, edit: Edit) {
    const topic = topics.get(id);

    if (topic) {
        changed.set(id, ++turn);
        keep(edit(topic));
    }
}

/** Shows a change at once, whatever comes from the server meanwhile, and takes it back if `ask` fails. */
export async function attempt(id: string, edit: Edit, ask: () => Promise<unknown>) {
    attempts.set(id, edit);
    draw(id);
    try {
        await ask();
        change(id, edit);
    } finally {
        attempts.delete(id);
        draw(id);
    }
}

/** The post as it is now; the component is drawn again when it changes. */
export function useTopic(id: string) {
    const [, redraw] = useReducer((count: number) => count + 1, 0);

    useEffect(() => {
        const watcher = () => redraw(undefined);
        const all = watchers.get(id) ?? new Set();

        watchers.set(id, all.add(watcher));

        return () => void all.delete(watcher);
    }, [id]);

    return topicOf(id);
}

type News = { published: CircleTopic } | { removed: string };

const [tell, useListChanges] = announcer<News>();

export { useListChanges };

/** Published here: lists show them at the top at once, and may lack what others wrote just before. */
export const published = new Set<string>();

/** Lists hear of posts that came or went. */
export function tellLists(news: News) {
    if ('published' in news) {
        keep(news.published);
        published.add(news.published._id);
    }
    tell(news);
}

/** A list's ids after the news, newest first. */
export function withNews(ids: string[], news: News) {
    const changed = 'published' in news ? news.published._id : news.removed;
    const others = ids.filter(id => id !== changed);

    return 'published' in news ? [changed, ...others] : others;
}
