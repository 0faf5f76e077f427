import { FrameLog, type LineFrame } from '../protocol';

/** Who is at the other end, as far as the deployment knows. */
export interface Identity {
    /** The account; somebody who has not logged in has none. */
    user?: string;
    name?: string;
    moderator?: boolean;
}

/** One client's way to the service. It outlives a broken connection for as long as the host waits. */
export class Line {
    readonly sent = new FrameLog();
    received = 0;
    /** The way to the client; none while it is broken. */
    output: ((text: string) => void) | undefined;
    lastOutput: ((text: string) => void) | undefined;

    constructor(
        readonly id: string,
        readonly jid: string,
        readonly key: string,
        public identity: Identity,
        /** Where in the network it came from. */
        readonly address: string | undefined
    ) {}

    connect(output: (text: string) => void): void {
        this.output = output;
        this.lastOutput = output;
    }

    send(text: string): void {
        this.sent.add(text);
        this.output?.(text);
    }

    answer(frame: LineFrame): void {
        this.send(JSON.stringify(frame));
    }
}
