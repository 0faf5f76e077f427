/*
 * Every five seconds asks the browser for the statistics of the peer connections and sums their
 * counters. Those counters run from the start of a connection, so bitrate and loss come from the
 * difference to the totals of the round before, which measure() keeps. start() and stop() drop
 * that baseline, and the first round after it reports nothing.
 */
import type { ConnectionStats } from '../types';
import type { Peers } from './peers';

const EVERY_MS = 5000;

interface Totals {
    received: number;
    sent: number;
    packets: number;
    lost: number;
    at: number;
}

type Report = (stats: ConnectionStats, roundTrips: Map<string, number>) => void;

/** Sums up what the browser measures on all peer connections. */
export class StatsReporter {
    private timer: ReturnType<typeof setInterval> | undefined;
    private before: Totals | undefined;

    constructor(
        private readonly ownId: string,
        private readonly peers: Peers,
        private readonly report: Report
    ) {}

    start(): void {
        // A second start() must not leave the earlier timer running beside the new one.
        this.stop();
        this.timer = setInterval(() => this.measure(), EVERY_MS);
    }

    stop(): void {
        clearInterval(this.timer);
        this.before = undefined;
    }

    private async measure(): Promise<void> {
        const now: Totals = { received: 0, sent: 0, packets: 0, lost: 0, at: Date.now() };
        const resolution: Record<string, Record<string, { width: number; height: number }>> = {};
        const framerate: Record<string, Record<string, number>> = {};
        const codec: Record<string, Record<string, { audio?: string; video?: string }>> = {};
        const roundTrips = new Map<string, number>();

        for (const [id, connection] of this.peers.connections) {
            const all = await connection.getStats();
            for (const entry of all.values()) {
                if (entry.type === 'candidate-pair' && entry.nominated) {
                    now.received += entry.bytesReceived;
                    now.sent += entry.bytesSent;
                    if (entry.currentRoundTripTime) {
                        roundTrips.set(id, Math.round(entry.currentRoundTripTime * 1000));
                    }
                }
                if (entry.type === 'inbound-rtp') {
                    now.packets += entry.packetsReceived;
                    // Duplicates can make the browser count a negative loss, which must not hide
                    // what other streams lost.
                    now.lost += Math.max(0, entry.packetsLost);
                }
                // Incoming streams belong to the peer, outgoing ones to us; entries of other types
                // have no owner and end here.
                const owner =
                    entry.type === 'inbound-rtp' ? id : entry.type === 'outbound-rtp' ? this.ownId : undefined;
                if (!owner) {
                    continue;
                }
                const name = all.get(entry.codecId)?.mimeType?.split('/')[1];
                if (name) {
                    codec[owner] = { ...codec[owner], [entry.ssrc]: { [entry.kind]: name } };
                }
                if (entry.kind !== 'video' || !entry.frameHeight) {
                    continue;
                }
                const size = { width: entry.frameWidth, height: entry.frameHeight };
                resolution[owner] = { ...resolution[owner], [entry.ssrc]: size };
                framerate[owner] = { ...framerate[owner], [entry.ssrc]: Math.round(entry.framesPerSecond ?? 0) };
            }
        }

        const { before } = this;
        this.before = now;
        // The totals are stored even when nothing is reported, so the next round has its baseline.
        if (!before || !this.peers.connections.length) {
            return;
        }
        // Bits per millisecond are kilobits per second: 625000 bytes in 5000 ms make 1000. The
        // sums shrink when a connection goes away, hence the floor of 0.
        const kilobits = (bytes: number) => Math.max(0, Math.round((bytes * 8) / (now.at - before.at)));
        const lost = now.lost - before.lost;
        // Lost packets count among those expected: 95 received and 5 lost give 5 percent, and so a
        // quality of 80.
        const total = now.packets - before.packets + lost;
        const lossPercent = total > 0 ? Math.max(0, Math.round((lost / total) * 100)) : 0;
        this.report(
            {
                connectionQuality: Math.max(0, 100 - lossPercent * 4),
                bitrate: {
                    download: kilobits(now.received - before.received),
                    upload: kilobits(now.sent - before.sent)
                },
                packetLoss: { download: lossPercent, upload: 0 },
                resolution,
                framerate,
                codec
            },
            roundTrips
        );
    }
}
