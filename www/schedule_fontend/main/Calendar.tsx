import { useEffect, useLayoutEffect, useMemo, useState } from 'preact/hooks';

import { useHere, useReturn, useShown } from '../../foundation/nav';
import { shieldPage } from '../../foundation/page/taps';
import { Failed, Header, ListEnd, Loading } from '../../foundation/ui';
import { useChanges } from '../changes';
import { Icon } from '../parts/Icon';
import { openInvitations, openList, openNew, openSearch } from '../routes';
import { entriesOf } from '../rules/occurrences';
import { DAY, dayOfMonth, monthOf, monthStart, monthText, today, type WallTime } from '../rules/time';
import { DayList } from './DayList';
import { Menu } from './Menu';
import { MonthGrid } from './MonthGrid';
import { Slider } from './Slider';
import { useMonths } from './useMonths';

/** The day of the same number in another month; the 31st has none in a short one. */
function sameDayIn(month: number, day: WallTime) {
    const same = monthStart(month) + (dayOfMonth(day) - 1) * DAY;

    return monthOf(same) === month ? same : undefined;
}

export function Calendar() {
    /** What counts as today here: the page may stay open over midnight, and goes on when the user is back or taps. */
    const [now, setNow] = useState(today);
    const [month, setMonth] = useState(() => monthOf(now));
    /** The day that the user chose; without one it is today, whichever day that becomes. */
    const [picked, setPicked] = useState<WallTime>();
    const day = picked ?? now;
    const [withNeighbours, showNeighbours] = useState(false);
    const { months, invitations, failed, load, refresh, change } = useMonths();
    const isHere = useHere();
    const shown = months.get(monthOf(day));
    const entries = useMemo(() => shown && entriesOf(shown.dated, day), [shown, day]);
    // An empty day may have filled since.
    const isKnown = entries !== undefined && (entries.length > 0 || !failed);

    // The first month stands on the screen sooner without them.
    useEffect(() => {
        if (shown || failed) {
            showNeighbours(true);
        }
    }, [shown, failed]);

    // biome-ignore lint/correctness/useExhaustiveDependencies: their row moves all below it under the finger.
    useLayoutEffect(() => shieldPage, [invitations > 0]);

    function select(chosen: WallTime) {
        setNow(today());
        setPicked(chosen === today() ? undefined : chosen);
    }

    /** A quiet one fails without a dialog. */
    function reload(isQuiet = false) {
        const shownMonth = picked === undefined && month === monthOf(now) ? monthOf(today()) : month;

        setNow(today());
        setMonth(shownMonth);
        refresh([shownMonth, monthOf(picked ?? today())], isQuiet);
    }

    function slide(to: number, chosen = sameDayIn(to, day)) {
        setMonth(to);
        if (chosen !== undefined) {
            select(chosen);
        }
        load(to);
    }

    useShown(() => reload());
    useReturn(() => isHere() && reload(true));
    // What was still on its way when the user came back here.
    useChanges(made => {
        change(made);
        if (isHere()) {
            reload();
        }
    });

    return (
        <div class='screen'>
            <Header title='我的日程' />
            <div class='scroller'>
                {invitations > 0 && (
                    <button type='button' class='invitations' onClick={openInvitations}>
                        您有待确认日程 <b>{invitations}</b>
                    </button>
                )}
                <div class='calendar'>
                    <div class='month-title'>
                        <button type='button' aria-label='上个月' onClick={() => slide(month - 1)}>
                            <Icon name='previous' />
                        </button>
                        <h2 aria-live='polite'>{monthText(month)}</h2>
                        <button type='button' aria-label='下个月' onClick={() => slide(month + 1)}>
                            <Icon name='next' />
                        </button>
                    </div>
                    <div class='week' aria-hidden='true'>
                        {['SUN', 'MON', 'TUE', 'WED', 'THU', 'FRI', 'SAT'].map(name => (
                            <span key={name}>{name}</span>
                        ))}
                    </div>
                    <Slider at={month} onSlide={slide}>
                        {at =>
                            (at === month || withNeighbours) && (
                                <MonthGrid month={at} selected={day} marks={months.get(at)?.marks} onSelect={select} />
                            )
                        }
                    </Slider>
                </div>
                {failed &&
                    (isKnown ? (
                        <ListEnd items={[]} failed onMore={() => reload()} />
                    ) : (
                        <Failed onRetry={() => reload()} />
                    ))}
                {isKnown ? <DayList day={day} entries={entries} /> : !failed && <Loading />}
            </div>
            <Menu
                entries={[
                    { text: '添加', icon: 'plus', run: () => openNew(picked) },
                    { text: '日程', icon: 'list', run: openList },
                    { text: '搜索', icon: 'search', run: openSearch },
                    { text: '今天', icon: 'today', run: () => slide(monthOf(today()), today()) }
                ]}
            />
        </div>
    );
}
