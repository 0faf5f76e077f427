import { errors, VirelError } from '../errors';
import type { BreakoutRoomsUpdate } from '../types';
import type { Line } from './line';
import type { Room } from './room';

/** The side rooms of one meeting. The main room and all of them share this object. */
export class BreakoutRooms {
    /** By line id: somebody who moderates the main room does so in every other. */
    readonly moderators = new Set<string>();
    /** By line id: who has come into the meeting, or may. They keep that on their way from room to room. */
    readonly admitted = new Set<string>();
    /** Until somebody comes in, the first ones may wait in the lobby. */
    hasBegun = false;
    private readonly rooms = new Map<string, { room: Room; name: string }>();
    private counter = 0;
    private readonly moving = new Set<string>();

    constructor(readonly main: Room) {}

    get sideRooms(): Room[] {
        return [...this.rooms.values()].map(({ room }) => room);
    }

    private get all(): Room[] {
        return [this.main, ...this.sideRooms];
    }

    hasModerator(): boolean {
        const isMoving = [...this.moving].some(id => this.moderators.has(id));
        return isMoving || this.all.some(room => room.has(each => each.role === 'moderator'));
    }

    private anybodyHere(): boolean {
        const isAwaited = !this.hasBegun && this.main.lobby.list().length > 0;
        return isAwaited || this.moving.size > 0 || this.all.some(room => room.has());
    }

    create(name: string): void {
        const [node, domain] = this.main.jid.split('@');
        const room = this.main.host.openRoom(`${node}-${this.main.host.newId()}@breakout.${domain}`, {}, this.main);
        this.counter++;
        this.rooms.set(room.jid, { room, name });
        this.tell();
    }

    rename(jid: string, name: string): void {
        this.find(jid).name = name;
        this.tell();
    }

    remove(jid: string): void {
        const { room } = this.find(jid);
        if (room.has() || this.moving.size) {
            throw new VirelError(errors.conference.NOT_ALLOWED_ERROR, 'Somebody is in this room, or may be on the way');
        }
        this.rooms.delete(jid);
        this.main.host.removeRoom(room);
        this.tell();
    }

    /** The participant's client does the move. */
    send(participantJid: string, roomJid: string): void {
        if (roomJid !== this.main.jid) {
            this.find(roomJid);
        }
        for (const room of this.all) {
            const moved = room.people.filter(each => each.line?.jid === participantJid);
            room.tell('moveTo', { to: roomJid }, moved);
        }
    }

    private find(jid: string) {
        const found = this.rooms.get(jid);
        if (!found) {
            throw new VirelError(errors.conference.NOT_ALLOWED_ERROR, 'There is no such breakout room');
        }
        return found;
    }

    /** Nothing while the meeting has only its main room: with many people the list is long. */
    list(): BreakoutRoomsUpdate | undefined {
        if (!this.rooms.size) {
            return undefined;
        }
        return this.describe();
    }

    private describe(): BreakoutRoomsUpdate {
        const rooms = this.all.map(room => {
            const people = room.people.filter(each => !each.hidden);
            const participants = people.map(({ id, line, role, name }) => [
                `${room.jid}/${id}`,
                { jid: line?.jid ?? `${room.jid}/${id}`, role, displayName: name }
            ]);
            const id = room.jid.split('@')[0];
            const name = this.rooms.get(room.jid)?.name;
            return [
                id,
                {
                    id,
                    jid: room.jid,
                    name,
                    isMainRoom: room === this.main,
                    participants: Object.fromEntries(participants)
                }
            ];
        });
        return { rooms: Object.fromEntries(rooms), roomCounter: this.counter };
    }

    /** Somebody came, went or changed. */
    changed(): void {
        if (this.rooms.size) {
            this.tell();
        }
    }

    private tell(): void {
        const update = this.describe();
        for (const room of this.all) {
            room.tell('breakoutRooms', update);
        }
    }

    startMove(line: Line): void {
        if (line.movingIn !== this) {
            line.movingIn?.endMove(line);
        }
        this.moving.add(line.id);
        line.movingIn = this;
    }

    endMove(line: Line): void {
        this.moving.delete(line.id);
        line.movingIn = undefined;
        this.settle();
    }

    /** Somebody left, or didn't arrive. Without a moderator the next one to come would be taken for the first. */
    settle(): void {
        for (const room of this.hasModerator() ? [] : this.all) {
            const next = room.people.find(({ hidden, line }) => line && !hidden && room.moderates(line));
            if (next) {
                room.setRole(next, 'moderator');
                break;
            }
        }
        this.closeIfEmpty();
    }

    /** The meeting ends when the last one who was let in has gone, also for those who still wait. */
    closeIfEmpty(): void {
        if (this.anybodyHere()) {
            return;
        }
        this.main.lobby.close({ name: errors.conference.CONFERENCE_DESTROYED });
        for (const room of this.all) {
            room.host.removeRoom(room);
        }
        this.rooms.clear();
    }
}
