import type { IncomingMessage } from 'node:http';

import type { FastifyInstance } from 'fastify';
import { MAX_FRAME, type RoomService, WILL_RETURN } from 'lib-virel-meet/room';
import { type WebSocket, WebSocketServer } from 'ws';

/** Of UTF-8, at most. */
const BYTES_PER_CHARACTER = 3;
/** How long a client whose line broke may come back without the others noticing. */
const GRACE_MS = 20_000;
/** The close code of a line that ended without a word is 1006; a closed page still says goodbye. */
const BROKEN = [1006, WILL_RETURN];

/** Whoever leaves more than this unread is cut off, in bytes. */
const MAX_UNREAD = 10_000_000;

/** What a client may send at once, and in each further second. A long frame counts as several. */
const FRAMES_AT_ONCE = 500;
const FRAMES_A_SECOND = 50;
const FRAME_LENGTH = 5000;

/** Takes no more from a client than the screens of the others can follow. The rest waits, and nobody else does. */
function takeInTurn(socket: WebSocket, receive: (text: string) => void) {
    const waiting: string[] = [];
    let allowance = FRAMES_AT_ONCE;

    function take() {
        while (waiting.length && allowance > 0) {
            const text = waiting.shift()!;

            allowance -= 1 + text.length / FRAME_LENGTH;
            receive(text);
        }
        if (waiting.length) {
            socket.pause();
        } else {
            socket.resume();
        }
    }

    socket.on('message', data => {
        waiting.push(data.toString());
        take();
    });
    const refill = setInterval(() => {
        allowance = Math.min(allowance + FRAMES_A_SECOND, FRAMES_AT_ONCE);
        take();
    }, 1000).unref();

    socket.on('close', () => {
        clearInterval(refill);
        waiting.forEach(receive);
    });
}

/** Sends what the client can take. Its longest text so far, such as a full room, may be on its way besides. */
function sendTo(socket: WebSocket) {
    let longest = 0;

    return (text: string) => {
        if (socket.bufferedAmount > MAX_UNREAD + longest) {
            socket.terminate();
        } else {
            longest = Math.max(longest, text.length * BYTES_PER_CHARACTER);
            socket.send(text);
        }
    };
}

/** Puts the rooms behind a WebSocket at `path`. */
export function openSocket(app: FastifyInstance, service: RoomService, path: string) {
    const sockets = new WebSocketServer({ noServer: true, maxPayload: MAX_FRAME * BYTES_PER_CHARACTER });
    const timers = new Set<NodeJS.Timeout>();

    app.server.on('upgrade', (request, socket, head) => {
        if (request.url?.split('?')[0] === path) {
            sockets.handleUpgrade(request, socket, head, serve);
        } else {
            // From here on nobody else hears of a line that breaks, and that would end the process.
            socket.on('error', () => socket.destroy());
            socket.end('HTTP/1.1 404 Not Found\r\n\r\n');
        }
    });

    function serve(socket: WebSocket, request: IncomingMessage) {
        const caller = service.connect(sendTo(socket), request.socket.remoteAddress);

        let isThere = true;
        const check = setInterval(() => {
            if (!isThere) {
                socket.terminate();
            }
            isThere = false;
            socket.ping();
        }, GRACE_MS).unref();

        socket.on('pong', () => {
            isThere = true;
        });
        takeInTurn(socket, text => caller.receive(text));
        socket.on('error', () => socket.terminate());
        socket.on('close', code => {
            clearInterval(check);
            if (!BROKEN.includes(code)) {
                return caller.close();
            }
            caller.lost();
            const timer = setTimeout(() => {
                timers.delete(timer);
                caller.close();
            }, GRACE_MS);

            timers.add(timer);
        });
    }

    app.addHook('preClose', async () => {
        for (const socket of sockets.clients) {
            socket.removeAllListeners('close');
            socket.terminate();
        }
        timers.forEach(clearTimeout);
        sockets.close();
    });

    return {
        /** Breaks every line, as a bad network does. */
        breakLines: () => {
            for (const socket of sockets.clients) {
                socket.terminate();
            }
        }
    };
}
