import { destroyReasons } from '../constants';
import { errors, VirelError } from '../errors';
import type { Failure, LobbyRecord, RoomEvents } from '../protocol';
import type { Line } from './line';
import type { Room } from './room';

interface Waiting extends LobbyRecord {
    line: Line;
}

/** The place before a room: those who wait, and the moderators who let them in. Its ids are its own. */
export class Lobby {
    enabled: boolean;
    private readonly waiting = new Map<string, Waiting>();

    constructor(private readonly room: Room) {
        this.enabled = Boolean(room.settings.lobby);
    }

    idOf(id: string): string | undefined {
        return this.enabled ? `lobby-${id}` : undefined;
    }

    setEnabled(enabled: boolean): void {
        if (enabled === this.enabled) {
            return;
        }
        this.enabled = enabled;
        this.room.tell('membersOnly', { enabled });
        if (!enabled) {
            for (const { id } of [...this.waiting.values()]) {
                this.admit(id);
            }
        }
    }

    list(): LobbyRecord[] {
        return [...this.waiting.values()].map(({ id, name, email }) => ({ id, name, email }));
    }

    knock(line: Line, name?: string, email?: string): string {
        if (!this.enabled) {
            throw new VirelError(errors.conference.NOT_ALLOWED_ERROR, 'This room has no lobby');
        }
        if (this.room.occupants.has(line.id)) {
            throw new VirelError(errors.conference.NOT_ALLOWED_ERROR, 'You are in this meeting already');
        }
        const id = `lobby-${line.id}`;
        const known = this.waiting.has(id);
        this.waiting.set(id, { id, line, name, email });
        line.rooms.add(this.room);
        this.room.tell(known ? 'lobbyUpdated' : 'lobbyJoined', { id, name, email }, this.room.moderators);
        return id;
    }

    /** Somebody joined after all, or went away. */
    forget(lineId: string): void {
        this.take(`lobby-${lineId}`);
    }

    private take(id: string): Waiting | undefined {
        const found = this.waiting.get(id);
        if (!found) {
            return undefined;
        }
        this.waiting.delete(id);
        this.room.tell('lobbyLeft', { id }, this.room.moderators);
        return found;
    }

    admit(id: string): void {
        const found = this.take(id);
        if (!found) {
            return;
        }
        this.room.breakout.admitted.add(found.line.id);
        this.tellOne(found, 'admitted', {});
    }

    deny(id: string): void {
        const found = this.take(id);
        if (!found) {
            return;
        }
        found.line.rooms.delete(this.room);
        this.tellOne(found, 'denied', {});
    }

    /**
     * Without a receiver it goes to everybody who waits and to all moderators, the sender included. Who waits is heard by
     * moderators only.
     */
    send(from: string, message: unknown, to?: string): void {
        for (const { id, line } of this.waiting.has(from) ? [] : this.waiting.values()) {
            if (!to || to === id) {
                this.tellOne({ line }, 'lobbyMessage', { from, message });
            }
        }
        const moderators = this.room.moderators.filter(({ id }) => !to || to === this.idOf(id));
        this.room.tell('lobbyMessage', { from, message }, moderators);
    }

    /** Whoever talked with this moderator has to know. */
    moderatorLeft(id: string): void {
        if (this.enabled) {
            this.room.tell('lobbyLeft', { id: `lobby-${id}` }, this.room.moderators);
        }
    }

    isWaiting(lineId: string): boolean {
        return this.waiting.has(`lobby-${lineId}`);
    }

    close(error: Failure): void {
        const reason =
            error.name === errors.conference.CONFERENCE_DESTROYED ? [destroyReasons.LOBBY_CLOSED] : error.params;
        for (const waiting of this.waiting.values()) {
            waiting.line.rooms.delete(this.room);
            this.tellOne(waiting, 'destroyed', { error: { ...error, params: reason } });
        }
        this.waiting.clear();
    }

    private tellOne<Name extends keyof RoomEvents>(to: { line: Line }, on: Name, event: RoomEvents[Name]): void {
        to.line.send(JSON.stringify({ on, room: this.room.jid, ...event }));
    }
}
