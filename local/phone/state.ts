import type { ComponentChildren } from 'preact';
import { useEffect, useReducer } from 'preact/hooks';

import type { HostButton } from '../../www/foundation/bridge/services';
import { type Person, people } from '../servers/people';

export type Language = 'zh-CN' | 'en' | 'zh-rTW';

/** One screen on the phone's stack. The page's frame stays alive below the screens that it opened. */
export interface WebView {
    id: string;
    url: string;
    title: string;
    color?: string;
    left?: HostButton[];
    /** Replaces what the host's own left button does. */
    leftScript?: string;
    showBack: boolean;
    showClose: boolean;
    right: HostButton[][];
    locked: boolean;
    search?: { hint: string; send(action: string, content: string): void };
    watermark?: string;
    landscape: boolean;
    /** A meeting or an outside page has no title bar of its own making. */
    kind: 'app' | 'meeting' | 'outside';
    /** The page has the host's script. */
    greeted: boolean;
    /** The meeting client has been heard, so it answers the back key. */
    running: boolean;
    /** The client has been in a meeting, or is on the way into one. */
    meeting: boolean;
    /** Behind the other screens, or over them as a small window where the meeting allows that. */
    floating: boolean;
    shrinks: boolean;
    /** Without the status bar. */
    immersive: boolean;
    frame: Window | null;
    overridesBack: { Quorvane_WebView: boolean; CoreAndroid: boolean };
    hearsShakes: boolean;
    channels: { name: string; send(message: unknown): void }[];
}

/** What ends with the page that asked for it. */
export const ofPage = (): Pick<
    WebView,
    'channels' | 'greeted' | 'hearsShakes' | 'locked' | 'overridesBack' | 'search'
> => ({
    channels: [],
    greeted: false,
    hearsShakes: false,
    locked: false,
    overridesBack: { Quorvane_WebView: false, CoreAndroid: false },
    search: undefined
});

/** Something drawn over the screens; `cancel` is what the back key does to it. */
export interface Layer {
    id: number;
    content: ComponentChildren;
    cancel(): void;
}

export interface LogEntry {
    id: number;
    time: string;
    view: string;
    name: string;
    args: string;
    outcome?: string;
    failed?: boolean;
}

export type Rule = 'fail' | 'delay' | 'silent' | 'text';

interface PhoneState {
    person: Person;
    language: Language;
    views: WebView[];
    layers: Layer[];
    toast?: { text: string; id: number };
    loading?: { title: string; block: boolean };
    log: LogEntry[];
    /** What happens to an action instead of its answer, by "Service.action". */
    rules: Map<string, Rule>;
    /** Answer records as their JSON text wherever the host may choose. */
    answersText: boolean;
    onCancel: 'silent' | 'empty' | 'fail';
    panelOpen: boolean;
    accent: string;
}

const parameters = new URLSearchParams(location.search);
const keyOf = (person: Person) => person.user_id.replace('u-', '');
const wanted = parameters.get('user') ?? location.hostname.split('.')[0];

export const phone: PhoneState = {
    person: people.find(person => keyOf(person) === wanted) ?? people[0],
    language: (['zh-CN', 'en', 'zh-rTW'] as const).find(each => each === parameters.get('lang')) ?? 'en',
    views: [],
    layers: [],
    log: [],
    rules: new Map(),
    answersText: parameters.get('answers') === 'text',
    onCancel: 'silent',
    // Beside the phone where there is room, else over it when asked for.
    panelOpen: innerWidth > 860,
    accent: '#2468d6'
};

const listeners = new Set<() => void>();

/** Everything that the phone shows is drawn again after `change`. */
export function update(change: () => void) {
    change();
    for (const listener of listeners) {
        listener();
    }
}

/** For what only the panel shows. While it is closed nothing is drawn, so that pages run as fast as they are. */
export const record = (change: () => void) => (phone.panelOpen ? update(change) : change());

export function usePhone() {
    const [, draw] = useReducer((count: number) => count + 1, 0);

    useEffect(() => {
        const listener = () => draw(undefined);

        listeners.add(listener);

        return () => void listeners.delete(listener);
    }, []);

    return phone;
}

/** The title in a page's markup counts until the page tells another; one that will do so soon has this for none. */
export function takeTitle(view: WebView, title = '') {
    if (title !== '$No_Title$') {
        update(() => (view.title ||= title));
    }
}

export const topView = () => phone.views.findLast(view => !view.floating);

/** Each phone of a person has a host name of its own, so that people share no storage. */
export function addressOfPhone(person: Person) {
    const address = new URL(location.href);
    const port = address.port ? `:${address.port}` : '';

    if (address.protocol !== 'file:' && /(^|\.)localhost$/.test(address.hostname)) {
        address.host = `${keyOf(person)}.localhost${port}`;
    }
    address.search = '';
    address.hash = '';
    address.searchParams.set('user', keyOf(person));
    address.searchParams.set('lang', phone.language);

    return address.href;
}
