/*
 * Runs two real `Peers` against played connections and checks that both sides end up agreed on
 * everything they send. A played connection counts its parts, moves through the signalling states
 * and calls back when a new round is needed. Signals go into a queue that the test empties by
 * hand. The digits of a number worked out from the run decide who acts and how late the signals
 * come, so a run that fails will fail again.
 */
import { expect, test } from 'vitest';

import type { LocalTrack } from './localTrack';
import { Peers } from './peers';

/** Agrees with another one on what both send, as browsers do, and takes no offer while its own is under way. */
class PlayedConnection {
    signalingState = 'stable';
    localDescription: { type: string; parts: number } | undefined;
    remoteDescription: { type: string } | undefined;
    onnegotiationneeded = () => {};
    parts = 0;
    /**
     * Moves only when an answer comes, so a side whose parts were never in an offer of its own
     * stays behind.
     */
    agreed = 0;
    private hasAsked = false;
    private readonly transceivers: { mid: string | null }[] = [];
    /** Whether a part stopped that nobody had heard of. */
    private isRestless = false;

    createDataChannel = () => this.addTransceiver();
    addTransceiver() {
        const transceiver = {
            mid: null as string | null,
            stop: () => {
                this.isRestless ||= transceiver.mid === null;
                // Stopping is a change to agree on as well, so the count goes up here too and
                // never down.
                this.parts++;
                this.check();
            }
        };
        this.transceivers.push(transceiver);
        this.parts++;
        this.check();
        return transceiver;
    }

    private check() {
        // The conditions are read after the caller has finished, so several parts added in one go
        // lead to one callback.
        queueMicrotask(() => {
            const isNeeded = this.agreed < this.parts || this.isRestless;
            if (this.signalingState === 'stable' && isNeeded && !this.hasAsked) {
                this.hasAsked = true;
                this.onnegotiationneeded();
            }
        });
    }

    private settle() {
        this.signalingState = 'stable';
        this.hasAsked = false;
        // Parts may have come while the round was running, so it looks again.
        this.check();
    }

    async setLocalDescription() {
        // Leaves a gap before the state changes, in which other signals and parts can arrive.
        await undefined;
        const isAnswer = this.signalingState === 'have-remote-offer';
        this.localDescription = { type: isAnswer ? 'answer' : 'offer', parts: this.parts };
        if (isAnswer) {
            this.settle();
        } else {
            this.signalingState = 'have-local-offer';
            for (const transceiver of this.transceivers) {
                transceiver.mid ??= '0';
            }
        }
    }

    async setRemoteDescription(description: { type: string }) {
        const isOffer = description.type === 'offer';
        expect(this.signalingState).toBe(isOffer ? 'stable' : 'have-local-offer');
        this.remoteDescription = description;
        if (isOffer) {
            this.signalingState = 'have-remote-offer';
        } else {
            this.agreed = this.localDescription!.parts;
            this.settle();
        }
    }
}

test('whenever two people begin or end to send something, they agree on all of it, and then rest', async () => {
    const track = () =>
        ({ getOriginalStream: () => ({}), getTrack() {}, getType: () => 'audio' }) as unknown as LocalTrack;
    for (let run = 0; run < 300; run++) {
        const connections: PlayedConnection[] = [];
        const onTheWay: [to: number, signal: unknown][] = [];
        const sides = ['a', 'b'].map((id, at) => {
            const createPeer = () => {
                connections[at] = new PlayedConnection();
                return connections[at] as unknown as RTCPeerConnection;
            };
            const signal = (_: string, data: unknown) => void onTheWay.push([1 - at, data]);
            return new Peers(id, createPeer, { signal, media() {}, interrupted() {} });
        });
        sides[0].connect('b');
        sides[1].connect('a');
        // The digits say who does something, and how far the signals have come meanwhile.
        for (const digit of `${run * 7919}`.padStart(7, '0')) {
            const added = track();
            // In run 3 the digits are 0023757. The 3 lets the second side add a track, waits three
            // turns, delivers one signal and, as 3 divides by 3, removes the track again.
            sides[Number(digit) % 2].add(added);
            for (let turn = 0; turn < Number(digit); turn++) {
                await undefined;
            }
            const [to, data] = onTheWay.shift() ?? [];
            if (to !== undefined) {
                sides[to].receive(to ? 'a' : 'b', data);
            }
            if (Number(digit) % 3 === 0) {
                sides[Number(digit) % 2].remove(added);
            }
        }
        let signals = 0;
        // Every delivered signal starts the quiet stretch anew. The loop ends when nobody has had
        // anything to say for a while, or at 200 signals, which means that the two never come to
        // rest.
        for (let quiet = 0; quiet < 20 && signals < 200; quiet++) {
            await undefined;
            const [to, data] = onTheWay.shift() ?? [];
            if (to !== undefined) {
                quiet = 0;
                signals++;
                sides[to].receive(to ? 'a' : 'b', data);
            }
        }
        expect(connections.map(({ agreed, parts }) => parts - agreed)).toEqual([0, 0]);
        expect(signals).toBeLessThan(200);
    }
});
