import { destroyReasons } from '../constants';
import { errors, VirelError } from '../errors';
import type { Failure, RoomEvents } from '../protocol';
import type { Role } from '../types';
import { BreakoutRooms } from './breakout';
import type { Line } from './line';
import { Lobby } from './lobby';
import type { JoinRequest, Occupant, Room } from './room';

/** How long the way from the lobby into the meeting, or between two rooms, may take. A broken line is back sooner. */
const WAY_MS = 30_000;

/** Somebody who belongs to the meeting: is in one of its rooms, or on the way to one. */
interface Member {
    readonly line: Line;
    role: Role;
    /** False for whoever was let in and has never been in a room yet. */
    readonly hasArrived: boolean;
    /** Which of their sources are open in the main room, or were when they left it for another one. */
    readonly open: Set<string>;
}

/**
 * One meeting: the main room and its breakout rooms. It alone knows who belongs to it, as what, and what holds everybody
 * else back; the rooms ask it.
 */
export class Meeting {
    readonly lobby: Lobby;
    readonly breakout: BreakoutRooms;
    private readonly members = new Map<string, Member>();
    private password: string | undefined;
    /** Until somebody comes in, the first ones may wait in the lobby. */
    private hasBegun = false;

    constructor(readonly main: Room) {
        this.password = main.settings.password;
        this.lobby = new Lobby(this);
        this.breakout = new BreakoutRooms(this);
    }

    get rooms(): Room[] {
        return [this.main, ...this.breakout.sideRooms];
    }

    get isLocked(): boolean {
        return Boolean(this.password);
    }

    setLock(password: string): void {
        this.password = password || undefined;
        this.tell('locked', { locked: this.isLocked });
    }

    tell<Name extends keyof RoomEvents>(
        on: Name,
        event: RoomEvents[Name],
        isMeant: (occupant: Occupant) => boolean = () => true
    ): void {
        for (const room of this.rooms) {
            room.tell(on, event, room.people.filter(isMeant));
        }
    }

    roomOf(id: string): Room | undefined {
        return this.rooms.find(({ occupants }) => occupants.has(id));
    }

    // ---- Coming

    /** Lets somebody into a room, out of the one where they are, or throws what holds them back. */
    letIn(line: Line, room: Room, request: JoinRequest) {
        const own = this.members.get(line.id);
        const earlier = own ?? this.findReplaced(line, request);
        const isBack = Boolean(earlier?.hasArrived);
        if (!isBack) {
            this.check(line, room, request, earlier !== undefined);
        }
        const role: Role = earlier?.role === 'moderator' || this.moderates(line) ? 'moderator' : 'participant';
        const replaced = earlier && this.roomOf(earlier.line.id)?.takeOut(earlier.line.id, { replaced: true });
        if (earlier) {
            this.members.delete(earlier.line.id);
        }
        const member = { line, role, hasArrived: true, open: own?.open ?? new Set<string>() };
        this.members.set(line.id, member);
        this.lobby.forget(line.id);
        this.hasBegun = true;
        return { ...member, isBack, isReplacing: Boolean(replaced) };
    }

    private findReplaced({ identity: { user } }: Line, { replace }: JoinRequest): Member | undefined {
        return replace && user ? [...this.members.values()].find(({ line }) => line.identity.user === user) : undefined;
    }

    /** Coming back from one of the rooms isn't joining anew, so this is for those who haven't been in one. */
    private check(line: Line, room: Room, request: JoinRequest, isAdmitted: boolean): void {
        const { displayNameRequired, maxUsers, refusal } = this.main.settings;
        const { conference } = errors;
        if (refusal) {
            const { name, message, params = [] } = refusal;
            throw new VirelError(name, message, ...params);
        }
        if (room !== this.main) {
            throw new VirelError(conference.CONFERENCE_ACCESS_DENIED);
        }
        if (displayNameRequired && !request.name) {
            throw new VirelError(conference.DISPLAY_NAME_REQUIRED, undefined, this.lobby.enabled);
        }
        if (!isAdmitted) {
            this.checkStranger(line, request.password);
        }
        if (maxUsers !== undefined && this.countPeople() >= maxUsers) {
            throw new VirelError(conference.CONFERENCE_MAX_USERS);
        }
    }

    private checkStranger(line: Line, password: string | undefined): void {
        const { conference } = errors;
        const isOpen = this.hasModerator();
        const moderates = this.moderates(line);
        const hasPassword = this.checkPassword(line, password);
        if (this.lobby.enabled && !hasPassword && !moderates) {
            throw new VirelError(conference.MEMBERS_ONLY_ERROR, undefined, null, !isOpen);
        }
        if (!isOpen && !moderates) {
            throw new VirelError(conference.AUTHENTICATION_REQUIRED);
        }
        if (this.password && !hasPassword) {
            throw new VirelError(conference.PASSWORD_REQUIRED);
        }
    }

    private checkPassword({ address }: Line, given: string | undefined): boolean {
        const { host, jid } = this.main;
        return Boolean(
            this.password && given && host.brake.accepts(`${address} ${jid}`, given === this.password, host.now())
        );
    }

    /** Everybody counts once, also between two rooms. */
    private countPeople(): number {
        const here = this.rooms.flatMap(({ people }) => people.filter(({ hidden }) => !hidden));
        const moving = [...this.members.values()].filter(({ hasArrived, line }) => hasArrived && !this.roomOf(line.id));
        return here.length + moving.length;
    }

    /** Whether somebody needs nobody's leave to come in. */
    isFree(line: Line): boolean {
        return this.members.has(line.id) || this.moderates(line);
    }

    /** Lets somebody in who waits outside. */
    admit(line: Line): void {
        this.expect({ line, role: 'participant', hasArrived: false, open: new Set() });
    }

    /** Who is on the way belongs to the meeting and keeps it open, but not for long. */
    private expect(member: Member): void {
        // They are expected only afterwards, since a service without a clock runs this at once.
        this.main.host.later(WAY_MS, () => {
            if (this.members.get(member.line.id) === member) {
                this.remove(member.line.id);
            }
        });
        this.members.set(member.line.id, member);
    }

    // ---- Going

    /** Somebody leaves a room, for good or for another one of the meeting. */
    leave({ id }: Line, room: Room, isMoving: boolean): void {
        const here = this.roomOf(id);
        const member = this.members.get(id);
        if (here && here !== room) {
            return;
        }
        if (isMoving && here && member) {
            here.takeOut(id);
            this.expect({ ...member });
        } else {
            this.remove(id);
        }
    }

    /** Who was on the way here has gone elsewhere. */
    giveUp({ id }: Line): void {
        if (this.members.has(id) && !this.roomOf(id)) {
            this.remove(id);
        }
    }

    /** Somebody left, or was sent away by another one. From now on they are a stranger. */
    remove(id: string, by?: string): void {
        if (by) {
            // They may be waiting at the door again.
            this.lobby.deny(`lobby-${id}`);
            this.main.approved.audio.delete(id);
            this.main.approved.video.delete(id);
        }
        this.lobby.forget(id);
        this.members.delete(id);
        // Before they are gone, so that somebody can keep running what they had begun.
        if (!this.hasModerator()) {
            this.findModerator();
        }
        this.roomOf(id)?.takeOut(id, { by });
        this.closeIfEmpty();
    }

    /** The meeting ends when the last one who was let in has gone, also for those who still wait. */
    closeIfEmpty(): void {
        const isAwaited = !this.hasBegun && this.lobby.list().length > 0;
        if (!this.members.size && !isAwaited) {
            this.end();
        }
    }

    end(error: Failure = { name: errors.conference.CONFERENCE_DESTROYED, params: [destroyReasons.ENDED] }): void {
        this.tell('destroyed', { error });
        this.lobby.close(error);
        this.members.clear();
        for (const room of this.rooms) {
            room.occupants.clear();
            room.host.removeRoom(room);
        }
    }

    // ---- Moderators

    private hasModerator(): boolean {
        return [...this.members.values()].some(({ role }) => role === 'moderator');
    }

    /** The first comer does, unless the deployment wants a login for that. */
    private moderates({ identity }: Line): boolean {
        return Boolean(identity.moderator) || (!this.hasModerator() && this.mayOpen(identity));
    }

    private mayOpen({ user }: Line['identity']): boolean {
        return !this.main.settings.loginRequired || Boolean(user);
    }

    /** Without a moderator the next one to come would be taken for the first. */
    private findModerator(): void {
        const able = [...this.members.values()].filter(({ line }) => this.mayOpen(line.identity));
        const next = able.find(({ line }) => this.roomOf(line.id)) ?? able[0];
        if (next) {
            this.promote(next);
        }
    }

    /** A login may make a moderator of somebody who is here already. */
    upgrade(line: Line): void {
        const member = this.members.get(line.id);
        if (member && member.role !== 'moderator' && this.moderates(line)) {
            this.promote(member);
        }
    }

    private promote(member: Member): void {
        const room = this.roomOf(member.line.id);
        member.role = 'moderator';
        room?.setRole(room.get(member.line.id), 'moderator');
    }

    roleChanged(id: string, role: Role): void {
        const member = this.members.get(id);
        if (member) {
            member.role = role;
        }
    }
}
