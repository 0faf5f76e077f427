import type { Transport, Wire, WireHandlers } from '../client/backends';
import type { RoomService } from './service';

export interface MemoryTransport extends Transport {
    /** Breaks every open wire, as a lost network does. While down, new ones fail too. */
    setDown(down: boolean): void;
    /** Settles when nothing is under way any more. */
    settled(): Promise<void>;
}

/** Joins clients to a service in the same process. All texts go through one queue, on later turns. */
export function createMemoryTransport(service: RoomService): MemoryTransport {
    let queue: (() => void)[] = [];
    let waiting: (() => void)[] = [];
    let isDown = false;
    const breakers = new Set<() => void>();

    function later(run: () => void) {
        if (!queue.length) {
            setTimeout(flush, 0);
        }
        queue.push(run);
    }

    async function flush() {
        const turn = queue;
        queue = [];
        for (const run of turn) {
            run();
            // As with a real line, whoever waited for one text goes on before the next one comes.
            await undefined;
        }
        if (queue.length) {
            return;
        }
        for (const resolve of waiting) {
            resolve();
        }
        waiting = [];
    }

    function open(_url: string, handlers: WireHandlers): Wire {
        let isOpen = true;
        const caller = service.connect(text => later(() => isOpen && handlers.received(text)));
        const breakWire = () => {
            if (!isOpen) {
                return;
            }
            isOpen = false;
            breakers.delete(breakWire);
            caller.lost();
            later(handlers.closed);
        };
        breakers.add(breakWire);
        if (isDown) {
            breakWire();
        } else {
            later(() => isOpen && handlers.opened());
        }
        return {
            send: text => later(() => isOpen && caller.receive(text)),
            close: willReturn =>
                later(() => {
                    isOpen = false;
                    breakers.delete(breakWire);
                    if (willReturn) {
                        caller.lost();
                    } else {
                        caller.close();
                    }
                })
        };
    }

    return {
        open,
        setDown(down) {
            isDown = down;
            if (down) {
                for (const breakWire of [...breakers]) {
                    breakWire();
                }
            }
        },
        settled: () => new Promise(resolve => (queue.length ? waiting.push(resolve) : resolve()))
    };
}
