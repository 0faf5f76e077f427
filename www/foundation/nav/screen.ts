import type { ComponentType } from 'preact';
import { createContext } from 'preact';

import type { Params } from '../page/address';

/** How a screen came to the front. */
export interface Visit {
    /** It was covered by another screen and is in front again. */
    again: boolean;
    params: Params;
}

export interface ScreenProps {
    params: Params;
    /** What `go()` or `ask()` was given beside the address. */
    options?: any;
}

export type ScreenComponent = ComponentType<ScreenProps>;

/** Called when the screen comes to the front; a returned function when it is covered or closed. */
export type ShownListener = (visit: Visit) => unknown;

const call = (leave: unknown) => typeof leave === 'function' && leave();

/** One opened screen: who listens to its coming and going. */
export class Screen {
    private visit?: Visit;
    private listeners = new Map<{ run: ShownListener }, unknown>();

    get front() {
        return this.visit !== undefined;
    }

    show(visit: Visit) {
        this.visit = visit;
        for (const listener of [...this.listeners.keys()]) {
            this.listeners.set(listener, listener.run(visit));
        }
    }

    hide() {
        this.visit = undefined;
        for (const [listener, leave] of [...this.listeners]) {
            this.listeners.set(listener, undefined);
            call(leave);
        }
    }

    listen(listener: { run: ShownListener }) {
        this.listeners.set(listener, this.visit && listener.run(this.visit));

        return () => {
            const leave = this.listeners.get(listener);

            this.listeners.delete(listener);
            call(leave);
        };
    }
}

/** What is drawn outside the stack, such as in a dialog, is in front for as long as it stands. */
const alone = new Screen();

alone.show({ again: false, params: {} });

export const ScreenContext = createContext(alone);
