/*
 * Keeps one WebRTC connection to each other participant and sends the local tracks over all of
 * them. `Peers` holds the tracks and finds the connection by id; a `Peer` deals with the offers,
 * answers and candidates of one connection and passes signals, media and interruptions to the
 * handlers. The side with the greater id offers unbidden, while the other one asks for a turn and
 * offers when it is given. Both sides must therefore compare the same two ids.
 */
import type { LocalTrack } from './localTrack';
import { getLogger } from './logger';
import { peerEvents } from './reporting';

const logger = getLogger('peers');

export interface PeerHandlers {
    signal(to: string, data: unknown): void;
    media(from: string, streamId: string, receiver: RTCRtpReceiver): void;
    interrupted(id: string, interrupted: boolean): void;
}

/**
 * The media way to one other participant. One side opens it and offers whenever it has something new; the other one asks it
 * for a turn first. Were both to offer at once, browsers would sometimes find no way at all after one offer was taken back.
 */
class Peer {
    readonly connection: RTCPeerConnection;
    private readonly transceivers = new Map<LocalTrack, RTCRtpTransceiver>();
    /**
     * Removed by the caller, but not stopped yet because they have no `mid`.
     */
    private readonly unwanted = new Set<RTCRtpTransceiver>();
    /**
     * Covers the time in which `setLocalDescription` is still at work and `signalingState` still
     * says 'stable'.
     */
    private isOffering = false;
    /** Whether this side waits for its turn, or the other one does. */
    private isAsking = false;
    /** Until the other side's offer has come. */
    private hasGivenTurn = false;
    /**
     * The tail of the queue of signals. Its errors are caught, so one bad signal doesn't hold up
     * the next.
     */
    private work = Promise.resolve();

    constructor(
        readonly id: string,
        private readonly asksFirst: boolean,
        createPeer: () => RTCPeerConnection,
        private readonly handlers: PeerHandlers
    ) {
        this.connection = createPeer();
        this.connection.onnegotiationneeded = () => {
            // Nothing is offered while the other side has its turn. The browser fires the event
            // again after the answer if something is still open.
            if (!asksFirst && !this.hasGivenTurn) {
                this.offer();
            }
            // Before the first offer of the other side there is no turn to ask for, and that offer
            // comes unbidden. `isAsking` keeps repeated events down to one request.
            if (asksFirst && this.connection.remoteDescription && !this.isAsking) {
                this.isAsking = true;
                handlers.signal(id, { turn: 'wanted' });
            }
        };
        this.connection.onicecandidate = ({ candidate }) => {
            if (candidate) {
                handlers.signal(id, { candidate });
            }
        };
        this.connection.ontrack = ({ receiver, streams }) => {
            if (streams[0]) {
                handlers.media(id, streams[0].id, receiver);
            }
        };
        this.connection.onconnectionstatechange = () => this.stateChanged();
        // Something to offer, even without a track.
        if (!asksFirst) {
            this.connection.createDataChannel('');
        }
    }

    private stateChanged(): void {
        const { connectionState: state } = this.connection;
        peerEvents.emit('rtcstats.RTC_STATS_PC_EVENT', { type: 'connectionstatechange', body: { isP2P: true, state } });
        if (state === 'failed') {
            // This only makes the connection want a new round, so the restart goes through the
            // same turns as a new track.
            this.connection.restartIce();
        }
        if (state === 'connected') {
            this.handlers.interrupted(this.id, false);
        }
        if (state === 'failed' || state === 'disconnected') {
            this.handlers.interrupted(this.id, true);
        }
    }

    private async offer(): Promise<void> {
        try {
            this.isOffering = true;
            await this.connection.setLocalDescription();
            this.handlers.signal(this.id, { description: this.connection.localDescription });
            // The description has given each transceiver its `mid`, so those removed in the
            // meantime can be stopped now.
            this.stopUnwanted();
        } catch (error) {
            logger.warn('No offer could be made', error);
        } finally {
            this.isOffering = false;
        }
    }

    /** One signal after the other: a candidate must not overtake its description. */
    receive(signal: any): void {
        this.work = this.work
            .then(() => this.take(signal))
            .catch(error => logger.warn('A signal of another participant was not usable', error));
    }

    private async take({ candidate, description, turn }: any): Promise<void> {
        const { connection } = this;
        if (candidate) {
            return connection.addIceCandidate(candidate);
        }
        if (turn === 'given') {
            // Cleared before the offer, so that whatever comes up later can ask for another turn.
            this.isAsking = false;
            return this.offer();
        }
        if (turn === 'wanted') {
            this.isAsking = true;
            return this.giveTurn();
        }
        await connection.setRemoteDescription(description);
        if (description.type === 'offer') {
            // The offer that the turn was given for is here, so this side may offer again.
            this.hasGivenTurn = false;
            // Without an argument the browser chooses the kind itself: an answer here, since an
            // offer was just set.
            await connection.setLocalDescription();
            this.handlers.signal(this.id, { description: connection.localDescription });
        }
        // A request that came while an offer was out could not be granted then. Once the answer
        // has been set the state is 'stable', and the turn is given here.
        this.giveTurn();
    }

    /** Only when nothing of this side is under way. */
    private giveTurn(): void {
        const isFree = !this.isOffering && !this.hasGivenTurn && this.connection.signalingState === 'stable';
        if (!this.asksFirst && this.isAsking && isFree) {
            this.isAsking = false;
            this.hasGivenTurn = true;
            this.handlers.signal(this.id, { turn: 'given' });
        }
    }

    add(track: LocalTrack): void {
        const stream = track.getOriginalStream();
        if (!stream || this.transceivers.has(track)) {
            return;
        }
        const options: RTCRtpTransceiverInit = { direction: 'sendonly', streams: [stream] };
        // Without a media track the kind alone, such as 'audio', reserves the transceiver, and
        // `update` fills it later.
        this.transceivers.set(track, this.connection.addTransceiver(track.getTrack() ?? track.getType(), options));
    }

    /**
     * Exchanges what is sent without a new offer. With no track the sender gets null and falls
     * silent, but the transceiver stays.
     */
    update(track: LocalTrack): void {
        this.transceivers
            .get(track)
            ?.sender.replaceTrack(track.getTrack() ?? null)
            .catch(error => logger.warn('A track could not be replaced', error));
    }

    remove(track: LocalTrack): void {
        const transceiver = this.transceivers.get(track);
        if (transceiver) {
            this.transceivers.delete(track);
            this.unwanted.add(transceiver);
            this.stopUnwanted();
        }
    }

    /** Each once it has been offered: for one that stops before, browsers want new offers for ever. */
    private stopUnwanted(): void {
        for (const transceiver of this.unwanted) {
            if (transceiver.mid) {
                this.unwanted.delete(transceiver);
                transceiver.stop();
            }
        }
    }
}

/** Real media between browsers: everybody sends to everybody. Fit for a few people. */
export class Peers {
    private readonly peers = new Map<string, Peer>();
    private readonly tracks = new Set<LocalTrack>();

    constructor(
        private readonly ownId: string,
        private readonly createPeer: () => RTCPeerConnection,
        private readonly handlers: PeerHandlers
    ) {}

    get connections(): [id: string, connection: RTCPeerConnection][] {
        return [...this.peers].map(([id, { connection }]) => [id, connection]);
    }

    connect(id: string): void {
        if (this.peers.has(id)) {
            return;
        }
        // Exactly one side asks: between 'a' and 'b', 'a' < 'b' holds for a, which asks, and 'b' <
        // 'a' fails for b, which offers.
        const peer = new Peer(id, this.ownId < id, this.createPeer, this.handlers);
        this.peers.set(id, peer);
        // Somebody who comes later gets the tracks that were added before.
        for (const track of this.tracks) {
            peer.add(track);
        }
    }

    disconnect(id: string): void {
        this.peers.get(id)?.connection.close();
        this.peers.delete(id);
    }

    receive(from: string, signal: unknown): void {
        // A signal from somebody not connected is dropped, so `connect` must come before the first
        // offer arrives.
        this.peers.get(from)?.receive(signal);
    }

    add(track: LocalTrack): void {
        this.tracks.add(track);
        for (const peer of this.peers.values()) {
            peer.add(track);
        }
    }

    update(track: LocalTrack): void {
        for (const peer of this.peers.values()) {
            peer.update(track);
        }
    }

    remove(track: LocalTrack): void {
        this.tracks.delete(track);
        for (const peer of this.peers.values()) {
            peer.remove(track);
        }
    }

    /**
     * The tracks stay in the set, so a later `connect` would send them again.
     */
    close(): void {
        for (const id of [...this.peers.keys()]) {
            this.disconnect(id);
        }
    }
}
