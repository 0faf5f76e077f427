/** A host for tests of pages and of what stands on the bridge: answers by table, and remembers every call. */
import { DOUBLE_TAP } from '../page/taps';
import type { HostExec, HostGlobal } from './globals';
import type { ActionName, Arguments, HostServices, Reply, ServiceName } from './services';

type Answers = {
    [S in ServiceName]?: { [A in ActionName<S>]?: (...args: Arguments<S, A>) => Reply<S, A> | Promise<Reply<S, A>> };
};

export interface TestHost {
    calls: { service: string; action: string; args: readonly unknown[] }[];
    /** Sends one message on an open channel. */
    send(service: keyof HostServices, action: string, message: unknown): void;
    /** Runs a title-bar button's script as the host does. */
    run(script: string): void;
    press(key: 'backbutton' | 'pause' | 'resume'): void;
    restore(): void;
}

// biome-ignore lint/security/noGlobalEval: button scripts run in the page's global scope, as in the host.
const globalEval = eval;

/** Channels stay silent until a test sends something. */
const CHANNELS = ['messageChannel', 'searchBar', 'watchStatusChanged', 'setKeyboardInfoListener', 'ready'];

/** An action that the table leaves out answers null; an answer that throws or rejects is a failed call. */
export function playHost(answers: Answers = {}): TestHost {
    const calls: TestHost['calls'] = [];
    const channels = new Map<string, (message: unknown) => void>();
    const table = answers as Record<string, Record<string, (...args: unknown[]) => unknown> | undefined>;
    const userAgent = Object.getOwnPropertyDescriptor(navigator, 'userAgent');
    const addListener = document.addEventListener;

    const exec: HostExec = (success, failure, service, action, args) => {
        calls.push({ service, action, args });
        if (success) {
            channels.set(`${service}.${action}`, success);
        }
        const answer = table[service]?.[action];

        if (answer || !CHANNELS.includes(action)) {
            new Promise(resolve => resolve(answer?.(...args) ?? null)).then(success, failure);
        }
    };

    Object.defineProperty(navigator, 'userAgent', { value: 'quorvane en', configurable: true });
    window.quorvane = { exec } as HostGlobal;
    document.addEventListener = function (this: Document, type: string, listener: EventListener, options?: unknown) {
        if (type === 'deviceready') {
            queueMicrotask(() => listener(new Event(type)));
        } else {
            addListener.call(this, type, listener, options as AddEventListenerOptions);
        }
    } as Document['addEventListener'];

    return {
        calls,
        send: (service, action, message) => channels.get(`${service}.${action}`)?.(message),
        run: script => void globalEval(script),
        press: key => void document.dispatchEvent(new Event(key)),
        restore() {
            document.addEventListener = addListener;
            delete window.quorvane;
            if (userAgent) {
                Object.defineProperty(navigator, 'userAgent', userAgent);
            } else {
                delete (navigator as { userAgent?: string }).userAgent;
            }
        }
    };
}

/**
 * Lets what is under way come to its end, steps of the browser's history among it. Many short turns: on a busy machine
 * one long turn may be no longer than a short one.
 */
export async function settled() {
    for (let turn = 0; turn < 10; turn++) {
        await new Promise(resolve => setTimeout(resolve, 3));
    }
}

/** By then what has just appeared takes taps. */
export const usable = () => new Promise(resolve => setTimeout(resolve, DOUBLE_TAP + 10));
