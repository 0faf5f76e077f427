import { WILL_RETURN } from '../protocol';

/** One way to the service that is or will be open. */
export interface Wire {
    send(text: string): void;
    /** With `willReturn` the client goes on by another wire. */
    close(willReturn?: boolean): void;
}

export interface WireHandlers {
    opened(): void;
    received(text: string): void;
    /** Not called after `close`. */
    closed(): void;
}

/** Opens wires. Handlers run on a later turn, never inside a call. */
export interface Transport {
    open(url: string, handlers: WireHandlers): Wire;
}

export interface Backends {
    transport: Transport;
    /** Without it local tracks are records only: they mute and travel, but carry no media. */
    mediaDevices: Pick<MediaDevices, 'getUserMedia' | 'getDisplayMedia'> | undefined;
    /** Without it remote tracks are records only. */
    createPeer: (() => RTCPeerConnection) | undefined;
}

const webSocket: Transport = {
    open(url, handlers) {
        const socket = new WebSocket(url.replace(/^http/, 'ws'));
        let isClosed = false;
        const end = () => {
            if (!isClosed) {
                handlers.closed();
            }
            isClosed = true;
        };
        socket.onopen = () => handlers.opened();
        // What still comes on a line that was given up comes once more on the next one.
        socket.onmessage = ({ data }) => isClosed || handlers.received(String(data));
        socket.onclose = end;
        socket.onerror = end;
        return {
            send: text => {
                if (socket.readyState === 1) {
                    socket.send(text);
                }
            },
            close: willReturn => {
                isClosed = true;
                socket.close(willReturn ? WILL_RETURN : undefined);
            }
        };
    }
};

const chosen: Partial<Backends> = {};
let iceServers: RTCIceServer[] = [];

/** Where peers learn how they are reached from outside: the deployment's `p2p.stunServers`. */
export function setIceServers(servers: RTCIceServer[]): void {
    iceServers = servers;
}

/** Replaces what the library finds around it: a host's own media, or an in-memory service in tests. */
export function setBackends(backends: Partial<Backends>): void {
    Object.assign(chosen, backends);
}

export function getBackends(): Backends {
    const Peer = globalThis.RTCPeerConnection;
    return {
        transport: webSocket,
        mediaDevices: globalThis.navigator?.mediaDevices,
        createPeer: Peer && (() => new Peer({ iceServers })),
        ...chosen
    };
}
