import { useRef, useState } from 'preact/hooks';

import { api } from '../api';
import type { ListedSchedule } from '../api/records';
import { applyChange, type Change } from '../changes';
import { placesOf } from '../rules/editor';
import { dateText, dayOf, readTime, today } from '../rules/time';

interface RunningList {
    schedules: ListedSchedule[];
    state: 'loading' | 'ready' | 'failed';
    /** Nothing comes later. */
    ended: boolean;
    /** The request for later ones failed. */
    stuck: boolean;
}

const EMPTY: RunningList = { schedules: [], state: 'loading', ended: false, stuck: false };

/** A server may begin a page with what stands at the place that was asked for. */
const isNew = (known: ListedSchedule[]) => (schedule: ListedSchedule) =>
    !known.some(({ _id, pointTime }) => _id === schedule._id && pointTime === schedule.pointTime);

/** All schedules from today on, which grows in both directions. */
export function useRunningList(onFailure: (error: unknown) => void) {
    const [list, setList] = useState(EMPTY);
    const latest = useRef(list);
    const turn = useRef(0);
    const busy = useRef({ NEXT: false, BACK: false });
    /** How often the user did something. */
    const changes = useRef(0);

    latest.current = list;

    /** A page that was on its way while the user did something may not know of it, and is asked for again. */
    async function ask(...wanted: Parameters<typeof api.list>): Promise<ListedSchedule[]> {
        const before = changes.current;
        const page = await api.list(...wanted);

        return before === changes.current ? page : ask(...wanted);
    }

    /** The first page, or all anew that the user has seen. */
    async function askAll(isFirst: boolean): Promise<Pick<RunningList, 'schedules' | 'ended'>> {
        const places = latest.current.schedules.map(({ pointTime }) => readTime(pointTime));
        const from = dateText(Math.min(today(), dayOf(places[0] ?? today())));
        const schedules = await ask(from, 'NEXT', isFirst);

        if (!schedules.length) {
            return { schedules: (await ask(from, 'BACK')).reverse(), ended: true };
        }
        for (;;) {
            const { pointTime } = schedules[schedules.length - 1];

            if (!(readTime(pointTime) < places[places.length - 1])) {
                return { schedules, ended: false };
            }
            const page = (await ask(pointTime, 'NEXT')).filter(isNew(schedules));

            if (!page.length) {
                return { schedules, ended: true };
            }
            schedules.push(...page);
        }
    }

    async function load() {
        const mine = ++turn.current;

        // A page that was asked for now would continue the old list.
        busy.current = { NEXT: true, BACK: true };
        setList(known => ({ ...known, state: 'loading' }));
        try {
            const loaded = await askAll(mine === 1);

            if (mine === turn.current) {
                setList({ ...loaded, state: 'ready', stuck: false });
            }
        } catch (error) {
            if (mine === turn.current) {
                setList(known => ({ ...known, state: 'failed' }));
                // Otherwise the list stays, and says so itself.
                if (!latest.current.schedules.length) {
                    onFailure(error);
                }
            }
        }
        if (mine === turn.current) {
            busy.current = { NEXT: false, BACK: false };
        }
    }

    /** Asks for the page before the first schedule or after the last, and tells how many came; nothing if it didn't ask. */
    async function grow(direction: 'NEXT' | 'BACK') {
        const { schedules, ended } = latest.current;
        const edge = schedules[direction === 'NEXT' ? schedules.length - 1 : 0];
        const mine = turn.current;

        if (!edge || busy.current[direction] || (direction === 'NEXT' && ended)) {
            return;
        }
        busy.current[direction] = true;
        try {
            const page = (await ask(edge.pointTime, direction)).filter(isNew(schedules));

            if (mine !== turn.current) {
                return;
            }
            setList(known =>
                direction === 'NEXT'
                    ? { ...known, schedules: [...known.schedules, ...page], ended: !page.length, stuck: false }
                    : { ...known, schedules: [...page.reverse(), ...known.schedules] }
            );

            return page.length;
        } finally {
            if (mine === turn.current) {
                busy.current[direction] = false;
            }
        }
    }

    return {
        ...list,
        load,
        /** Whether the schedule stands here, and where it belongs. */
        holds: (schedule: Parameters<typeof placesOf>[0]) =>
            list.schedules.some(known => known._id === schedule._id && placesOf(known) === placesOf(schedule)),
        later: () => grow('NEXT').catch(() => setList(known => ({ ...known, stuck: true }))),
        earlier: () => grow('BACK'),
        change(change: Change) {
            const schedules = applyChange(latest.current.schedules, change);

            changes.current++;
            setList(known => ({ ...known, schedules }));
            // There may be others behind those that were loaded.
            if (!schedules.length && latest.current.schedules.length) {
                load();
            }
        }
    };
}
