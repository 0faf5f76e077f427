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
    agreed = 0;
    private hasAsked = false;

    createDataChannel = () => this.addTransceiver();
    addTransceiver() {
        this.parts++;
        this.check();
    }

    private check() {
        queueMicrotask(() => {
            if (this.signalingState === 'stable' && this.agreed < this.parts && !this.hasAsked) {
                this.hasAsked = true;
                this.onnegotiationneeded();
            }
        });
    }

    private settle() {
        this.signalingState = 'stable';
        this.hasAsked = false;
        this.check();
    }

    async setLocalDescription() {
        await undefined;
        const isAnswer = this.signalingState === 'have-remote-offer';
        this.localDescription = { type: isAnswer ? 'answer' : 'offer', parts: this.parts };
        if (isAnswer) {
            this.settle();
        } else {
            this.signalingState = 'have-local-offer';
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

test('whenever two people begin to send something, they agree on all of it', async () => {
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
            sides[Number(digit) % 2].add(track());
            for (let turn = 0; turn < Number(digit); turn++) {
                await undefined;
            }
            const [to, data] = onTheWay.shift() ?? [];
            if (to !== undefined) {
                sides[to].receive(to ? 'a' : 'b', data);
            }
        }
        for (let quiet = 0; quiet < 20; quiet++) {
            await undefined;
            const [to, data] = onTheWay.shift() ?? [];
            if (to !== undefined) {
                quiet = 0;
                sides[to].receive(to ? 'a' : 'b', data);
            }
        }
        expect(connections.map(({ agreed, parts }) => parts - agreed)).toEqual([0, 0]);
    }
});
