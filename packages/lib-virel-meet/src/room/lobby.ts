/*
 * Keeps the clients that wait outside a meeting and passes word between them and the moderators. A
 * client knocks, is stored under `lobby-` and its line's id, and stays until it is admitted,
 * denied or forgotten, or the lobby closes. Those who wait are reached by their lines, moderators
 * through the meeting.
 */
import { destroyReasons } from '../constants';
import { errors, VirelError } from '../errors';
import type { Failure, LobbyRecord, RoomEvents } from '../protocol';
import type { Line } from './line';
import type { Meeting } from './meeting';
import type { Occupant } from './room';

interface Waiting extends LobbyRecord {
    line: Line;
}

/** The place before a meeting: those who wait, and the moderators who let them in. Its ids are its own. */
export class Lobby {
    enabled: boolean;
    private readonly waiting = new Map<string, Waiting>();

    /**
     * Reads the main room's settings at once, so the meeting must have its main room before it
     * makes its lobby.
     */
    constructor(private readonly meeting: Meeting) {
        this.enabled = Boolean(meeting.main.settings.lobby);
    }

    idOf(id: string): string | undefined {
        return this.enabled ? `lobby-${id}` : undefined;
    }

    setEnabled(enabled: boolean): void {
        if (enabled === this.enabled) {
            return;
        }
        this.enabled = enabled;
        this.meeting.tell('membersOnly', { enabled });
        if (!enabled) {
            // Copied first, since `admit` deletes from the map during the loop.
            for (const { id } of [...this.waiting.values()]) {
                // Where a password is needed they hear so when they come.
                this.admit(id, !this.meeting.isLocked);
            }
        }
    }

    list(): LobbyRecord[] {
        // Only these three fields are picked: the line, with its key, has to stay out of the
        // records.
        return [...this.waiting.values()].map(({ id, name, email }) => ({ id, name, email }));
    }

    knock(line: Line, name?: string, email?: string): string {
        if (!this.enabled) {
            throw new VirelError(errors.conference.NOT_ALLOWED_ERROR, 'This room has no lobby');
        }
        if (this.meeting.roomOf(line.id)) {
            throw new VirelError(errors.conference.NOT_ALLOWED_ERROR, 'You are in this meeting already');
        }
        const id = `lobby-${line.id}`;
        // Whoever is free to enter is told so at once; nothing is stored and no moderator hears of
        // it.
        if (this.meeting.isFree(line)) {
            this.tellOne({ line }, 'admitted', {});
            return id;
        }
        // Asked before `set`, or a first knock would look like a repeated one. A second knock
        // replaces name and email.
        const known = this.waiting.has(id);
        this.waiting.set(id, { id, line, name, email });
        this.tellModerators(known ? 'lobbyUpdated' : 'lobbyJoined', { id, name, email });
        return id;
    }

    /** Somebody joined after all, or went away. */
    forget(lineId: string): void {
        this.take(`lobby-${lineId}`);
    }

    /**
     * Admitting, denying and forgetting all pass here, so whichever comes first wins and the later
     * ones find nothing; moderators hear `lobbyLeft` once.
     */
    private take(id: string): Waiting | undefined {
        const found = this.waiting.get(id);
        if (!found) {
            return undefined;
        }
        this.waiting.delete(id);
        this.tellModerators('lobbyLeft', { id });
        return found;
    }

    admit(id: string, hasLeave = true): void {
        const found = this.take(id);
        if (!found) {
            return;
        }
        if (hasLeave) {
            // Leave is given before the message goes out, so that it is there when the client
            // comes.
            this.meeting.admit(found.line);
        }
        this.tellOne(found, 'admitted', {});
    }

    deny(id: string): void {
        const found = this.take(id);
        if (!found) {
            return;
        }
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
        // Moderators are addressed by lobby ids too: `lobby-m1` reaches the moderator with the id
        // `m1`. While the lobby is off `idOf` gives undefined, so a message with a receiver
        // reaches no moderator.
        this.tellModerators('lobbyMessage', { from, message }, ({ id }) => !to || to === this.idOf(id));
    }

    /** Whoever talked with this moderator has to know. */
    moderatorLeft(id: string): void {
        if (this.enabled) {
            this.tellModerators('lobbyLeft', { id: `lobby-${id}` });
        }
    }

    isWaiting(lineId: string): boolean {
        return this.waiting.has(`lobby-${lineId}`);
    }

    close(error: Failure): void {
        // For those who wait, a destroyed conference becomes a closed lobby; other errors keep
        // their params.
        const reason =
            error.name === errors.conference.CONFERENCE_DESTROYED ? [destroyReasons.LOBBY_CLOSED] : error.params;
        for (const waiting of this.waiting.values()) {
            this.tellOne(waiting, 'destroyed', { error: { ...error, params: reason } });
        }
        this.waiting.clear();
    }

    /** Wherever they are: from a breakout room they can let people in as well. */
    private tellModerators<Name extends keyof RoomEvents>(
        on: Name,
        event: RoomEvents[Name],
        isMeant: (moderator: Occupant) => boolean = () => true
    ): void {
        this.meeting.tell(on, event, each => each.role === 'moderator' && isMeant(each));
    }

    private tellOne<Name extends keyof RoomEvents>(to: { line: Line }, on: Name, event: RoomEvents[Name]): void {
        // Who waits is reached without a room, so the frame goes to the line itself, which logs it
        // even while it has no output.
        to.line.send(JSON.stringify({ on, room: this.meeting.main.jid, ...event }));
    }
}
