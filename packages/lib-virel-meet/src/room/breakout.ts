import { errors, VirelError } from '../errors';
import type { BreakoutRoomsUpdate } from '../types';
import type { Meeting } from './meeting';
import type { Room } from './room';

/** Those that were removed count, since some may still be on the way there. */
const MAX_ROOMS = 500;
/** With many people the list is long, and they often move together: it is told when so much time has passed. */
const PAUSE_MS = 1000;

/** The breakout rooms of one meeting, and who is where. */
export class BreakoutRooms {
    private readonly rooms = new Map<string, { room: Room; name: string; isRemoved?: boolean }>();
    private counter = 0;
    private willTell = false;

    constructor(private readonly meeting: Meeting) {}

    get sideRooms(): Room[] {
        return [...this.rooms.values()].map(({ room }) => room);
    }

    create(name: string): void {
        if (this.rooms.size >= MAX_ROOMS) {
            throw new VirelError(errors.conference.NOT_ALLOWED_ERROR, 'The meeting has too many breakout rooms');
        }
        const { host, jid } = this.meeting.main;
        const [node, domain] = jid.split('@');
        const room = host.openRoom(`${node}-${host.newId()}@breakout.${domain}`, {}, this.meeting);
        this.counter++;
        this.rooms.set(room.jid, { room, name });
        this.tell();
    }

    rename(jid: string, name: string): void {
        this.find(jid).name = name;
        this.tell();
    }

    /** It is there for as long as somebody is in it, and for those who are on the way. */
    remove(jid: string): void {
        this.find(jid).isRemoved = true;
        this.tell();
    }

    /** The participant's client does the move. */
    send(participantJid: string, roomJid: string): void {
        if (roomJid !== this.meeting.main.jid) {
            this.find(roomJid);
        }
        for (const room of this.meeting.rooms) {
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
        return this.listed.length > 1 ? this.describe() : undefined;
    }

    private get listed(): Room[] {
        return this.meeting.rooms.filter(room => room.has() || !this.rooms.get(room.jid)?.isRemoved);
    }

    private describe(): BreakoutRoomsUpdate {
        const rooms = this.listed.map(room => {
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
                    isMainRoom: room === this.meeting.main,
                    participants: Object.fromEntries(participants)
                }
            ];
        });
        return { rooms: Object.fromEntries(rooms), roomCounter: this.counter };
    }

    /** Somebody came, went or changed. */
    changed(): void {
        if (!this.rooms.size || this.willTell) {
            return;
        }
        this.willTell = true;
        this.meeting.main.host.later(PAUSE_MS, () => {
            this.willTell = false;
            this.tell();
        });
    }

    private tell(): void {
        this.meeting.tell('breakoutRooms', this.describe());
    }
}
