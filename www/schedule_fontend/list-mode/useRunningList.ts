import { useRef, useState } from 'preact/hooks';

import { api } from '../api';
import type { ListedSchedule } from '../api/records';
import { applyChange, type Change } from '../changes';
import { dateText, today } from '../rules/time';

interface RunningList {
    schedules: ListedSchedule[];
    state: 'loading' | 'ready' | 'failed';
    /** Nothing comes later. */
    ended: boolean;
    /** The request for later ones failed. */
    stuck: boolean;
}

const EMPTY: RunningList = { schedules: [], state: 'loading', ended: false, stuck: false };

/** All schedules from today on, which grows in both directions. */
export function useRunningList(onFailure: (error: unknown) => void) {
    const [list, setList] = useState(EMPTY);
    const latest = useRef(list);
    const turn = useRef(0);
    const busy = useRef({ NEXT: false, BACK: false });

    latest.current = list;

    async function load() {
        const mine = ++turn.current;
        const day = dateText(today());

        // A page that was asked for now would continue the old list.
        busy.current = { NEXT: true, BACK: true };
        setList(known => ({ ...known, state: 'loading' }));
        try {
            const later = await api.list(day, 'NEXT', true);
            const schedules = later.length ? later : (await api.list(day, 'BACK')).reverse();

            if (mine === turn.current) {
                setList({ schedules, state: 'ready', ended: !later.length, stuck: false });
                busy.current = { NEXT: false, BACK: false };
            }
        } catch (error) {
            if (mine === turn.current) {
                setList({ ...EMPTY, state: 'failed' });
                onFailure(error);
            }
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
            const page = await api.list(edge.pointTime, direction);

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
        later: () => grow('NEXT').catch(() => setList(known => ({ ...known, stuck: true }))),
        earlier: () => grow('BACK'),
        change(change: Change) {
            const schedules = applyChange(latest.current.schedules, change);

            setList(known => ({ ...known, schedules }));
            // There may be others behind those that were loaded.
            if (!schedules.length && latest.current.schedules.length) {
                load();
            }
        }
    };
}
