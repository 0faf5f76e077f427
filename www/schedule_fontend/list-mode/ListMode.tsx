/*
 * Shows the running list of schedules in groups by day, and lays the result of a filter over it
 * while one is set. The schedules come from useRunningList, are placed once per change, and are
 * then split at the day on which the screen was opened: groupsFrom gives the days from there on,
 * groupsBefore those above. Coming back and changes made elsewhere only mark the list as stale;
 * refresh loads it when this screen is the one in view. The list stays mounted below a filter
 * result, and both take in the same changes.
 */
import { useCallback, useLayoutEffect, useMemo, useRef, useState } from 'preact/hooks';

import { goBack, useHere, useReturn, useShown } from '../../foundation/nav';
import { session } from '../../foundation/page/storage';
import { Button, Empty, Failed, Header, ListEnd, Loading, PullArea, SearchBar, toast } from '../../foundation/ui';
import { api, type Filter as Wanted } from '../api';
import { applyToResult, useChanges } from '../changes';
import { DAYS, DayGroups } from '../parts/DayGroups';
import { tellFailure } from '../parts/failures';
import { askFilter, type Filtered, openNew, openSearch } from '../routes';
import { groupsBefore, groupsFrom, placeListed, placeOnDay } from '../rules/lists';
import { dateText, readTime, today, type WallTime } from '../rules/time';
import { useRunningList } from './useRunningList';

/** The last confirmed filter, until the list is cleared or left. */
const LAST_FILTER = 'filterState';

/**
 * A function and not a constant, so that the date is the day on which the filter is opened, not
 * the one on which the module was loaded.
 */
const firstFilter = (): Wanted => ({
    date: dateText(today()),
    type: 'MEETING',
    isSponsor: false,
    isCompleted: false
});

function FilterResult({ result, wanted: { date } }: Filtered) {
    // Stays the same function until the result or the date changes. Without a date undefined is
    // passed on instead of being read as a time.
    const days = useCallback(
        (count: number) => groupsFrom(placeOnDay(result, date ? readTime(date) : undefined), count),
        [result, date]
    );

    // Asking for a single group is enough to tell whether there is anything to show.
    return days(1).length ? <DayGroups days={days} /> : <Empty text='没有搜索到相应的结果' />;
}

/** So much of what came before the list is in sight at once. */
const GLIMPSE = 96;

/** What is put before the list must not push away what the user looks at. */
function useSteadyScroll(first?: WallTime) {
    const scroller = useRef<HTMLDivElement>(null);
    const height = useRef(0);
    const before = useRef(first);

    // Has no dependency list on purpose: the height must be noted after every render, or the next
    // comparison would use an old one. Suppose the content was 1000 pixels high and is 1600 after
    // earlier days were added: scrollTop grows by 1600 - 1000 - 96 = 504, so the old rows move
    // down by just 96 pixels.
    useLayoutEffect(() => {
        const element = scroller.current!;

        // Only an earlier first time means that something was put above. Pages added at the end
        // leave it as it is, and an empty list, which has none, moves nothing.
        if (first !== undefined && before.current !== undefined && first < before.current) {
            element.scrollTop += element.scrollHeight - height.current - GLIMPSE;
        }
        before.current = first;
        height.current = element.scrollHeight;
    });

    return scroller;
}

export function ListMode() {
    const [filtered, setFiltered] = useState<Filtered>();
    const isHere = useHere();
    // True at first, so that the first refresh loads the list.
    const stale = useRef(true);
    const list = useRunningList(error => tellFailure(error));
    const placed = useMemo(() => placeListed(list.schedules, list.ended), [list.schedules, list.ended]);
    // Fixed for as long as the screen is mounted, so midnight doesn't move groups from one side of
    // the split to the other.
    const [start] = useState(today);
    const days = useCallback((count: number) => groupsFrom(placed, count, start), [placed, start]);
    const [earlier, setEarlier] = useState(DAYS);
    // One more tells whether there are others.
    const allBefore = useMemo(() => groupsBefore(placed, earlier + 1, start), [placed, start, earlier]);
    const hasMoreBefore = allBefore.length > earlier;
    // The extra group is the earliest one and thus stands in front, where it is cut off.
    const before = hasMoreBefore ? allBefore.slice(1) : allBefore;
    const scroller = useSteadyScroll(placed.length ? (before[0]?.rows[0].at ?? start) : undefined);

    function refresh() {
        // While another screen is in view the mark stays set, and the next call from here does the
        // loading. It is cleared before the load, so calls that follow closely don't start a
        // second one.
        if (stale.current && isHere()) {
            stale.current = false;
            list.load();
        }
    }

    useShown(refresh);
    useReturn(() => {
        stale.current = true;
        refresh();
        // A result over the list is searched anew too, but quietly: if that fails, the old one
        // stays.
        if (filtered && isHere()) {
            // An answer that was asked for before another change counts no more.
            api.find(filtered.wanted).then(
                result => setFiltered(now => (now === filtered ? { ...now, result } : now)),
                () => undefined
            );
        }
    });
    useChanges(change => {
        // A created schedule, or one whose place isn't among those loaded, can't be put in by
        // list.change alone, so the list has to be asked for again. One that keeps its place is
        // just updated.
        stale.current ||= change.kind === 'created' || (change.kind === 'changed' && !list.holds(change.schedule));
        list.change(change);
        // Makes a new object, so the check now === filtered above drops the answer of a search
        // that began before this change.
        setFiltered(known => known && { ...known, result: applyToResult(known.result, change) });
        // What was still on its way when the user came back here.
        refresh();
    });

    async function showEarlier() {
        // Counts from the days in sight and not from the last limit. With 3 earlier days shown the
        // limit becomes 3 + DAYS, however often the user has pulled in vain.
        setEarlier(before.length + DAYS);
        try {
            // The server is asked only once the loaded days are used up. The comparison is with
            // exactly 0, because earlier gives undefined when it didn't ask, and that doesn't mean
            // that there is nothing.
            if (!hasMoreBefore && (await list.earlier()) === 0) {
                toast('没有更早的日程');
            }
        } catch (error) {
            tellFailure(error);
        }
    }

    async function filter() {
        const chosen = await askFilter(session.get(LAST_FILTER, firstFilter()));

        // Without a choice both the shown result and the remembered filter stay as they are.
        if (chosen) {
            session.set(LAST_FILTER, chosen.wanted);
            setFiltered(chosen);
        }
    }

    function clearFilter() {
        session.remove(LAST_FILTER);
        setFiltered(undefined);
    }

    return (
        <div class='screen'>
            <Header
                title='日程列表'
                onBack={() => {
                    session.remove(LAST_FILTER);
                    goBack();
                }}
            />
            <SearchBar value='' placeholder='搜索' onOpen={openSearch}>
                <button type='button' onClick={filter}>
                    筛选
                </button>
                <button type='button' disabled={!filtered} onClick={clearFilter}>
                    清除
                </button>
            </SearchBar>
            {list.state === 'failed' && placed.length > 0 && !filtered && (
                <ListEnd items={placed} failed onMore={list.load} />
            )}
            <div class='list-area'>
                <div ref={scroller} class={`scroller ${filtered ? 'covered' : ''}`}>
                    {placed.length ? (
                        <PullArea text='下拉查看更早的日程' onPull={showEarlier}>
                            <Button kind='plain' class='earlier' onClick={showEarlier}>
                                更早的日程
                            </Button>
                            <DayGroups days={days} before={before}>
                                {!list.ended && list.state === 'ready' && (
                                    <ListEnd items={list.schedules} failed={list.stuck} onMore={list.later} />
                                )}
                            </DayGroups>
                        </PullArea>
                    ) : list.state === 'loading' ? (
                        <Loading />
                    ) : list.state === 'failed' ? (
                        <Failed onRetry={list.load} />
                    ) : (
                        <Empty text='暂无任何日程'>
                            <Button onClick={() => openNew()}>添加新日程</Button>
                        </Empty>
                    )}
                </div>
                {filtered && (
                    <div class='scroller over-list'>
                        <FilterResult {...filtered} />
                    </div>
                )}
            </div>
        </div>
    );
}
