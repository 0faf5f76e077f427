import { useEffect, useMemo, useRef, useState } from 'preact/hooks';

import { useFront, useShown } from '../../foundation/nav';
import { Failed, Header, Loading } from '../../foundation/ui';
import { api } from '../api';
import type { Schedule } from '../api/records';
import { useChanges } from '../changes';
import { tellFailure } from '../parts/failures';
import { Icon } from '../parts/Icon';
import { openInvitations, openList, openNew, openSearch } from '../routes';
import { type Dated, entriesOf, type Marks, markDays, readSpan } from '../rules/occurrences';
import { DAY, dateText, dayOfMonth, monthOf, monthStart, monthText, today, type WallTime } from '../rules/time';
import { DayList } from './DayList';
import { daysOfGrid } from './grid';
import { Menu } from './Menu';
import { MonthGrid } from './MonthGrid';
import { Slider } from './Slider';

interface Month {
    schedules: Dated[];
    marks: Map<WallTime, Marks>;
}

function readMonth(month: number, records: Schedule[]): Month {
    const schedules = records.map(readSpan);

    return { schedules, marks: markDays(schedules, daysOfGrid(month)) };
}

/** The day of the same number in another month; the 31st has none in a short one. */
function sameDayIn(month: number, day: WallTime) {
    const same = monthStart(month) + (dayOfMonth(day) - 1) * DAY;

    return monthOf(same) === month ? same : undefined;
}

export function Calendar() {
    const [month, setMonth] = useState(() => monthOf(today()));
    const [day, setDay] = useState(today);
    const [months, setMonths] = useState<Record<number, Month>>({});
    const [invitations, setInvitations] = useState(0);
    const [failed, setFailed] = useState(false);
    const [withNeighbours, showNeighbours] = useState(false);
    const turn = useRef(0);
    const front = useFront();
    const profile = useRef<Promise<unknown> | undefined>(undefined);
    const shown = months[monthOf(day)];
    const entries = useMemo(() => shown && entriesOf(shown.schedules, day), [shown, day]);

    // The first month stands on the screen sooner without them.
    useEffect(() => {
        if (shown || failed) {
            showNeighbours(true);
        }
    }, [shown, failed]);

    async function load(wanted: number) {
        const mine = ++turn.current;
        const days = daysOfGrid(wanted);

        try {
            const result = await api.month(dateText(days[0]), dateText(days[days.length - 1]));

            // After this month no other was asked for.
            if (mine === turn.current) {
                const records = [...result.noRepeatSchedules, ...result.repeatSchedules];

                setFailed(false);
                setInvitations(result.unconfirmedCount ?? 0);
                setMonths(known => ({ ...known, [wanted]: readMonth(wanted, records) }));
            }
            profile.current ??= api.saveProfile().catch(() => undefined);
        } catch (error) {
            if (mine === turn.current) {
                setFailed(true);
                tellFailure(error);
            }
        }
    }

    function slide(to: number, chosen = sameDayIn(to, day)) {
        setMonth(to);
        if (chosen !== undefined) {
            setDay(chosen);
        }
        load(to);
    }

    useShown(({ again }) => {
        if (again) {
            // What was done on another screen may have changed any month.
            setMonths(known => ({ [month]: known[month], [monthOf(day)]: known[monthOf(day)] }));
        }
        load(month);
    });
    // What was still on its way when the user came back here.
    useChanges(() => front && load(month));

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
                                <MonthGrid month={at} selected={day} marks={months[at]?.marks} onSelect={setDay} />
                            )
                        }
                    </Slider>
                </div>
                {entries ? (
                    <DayList day={day} entries={entries} />
                ) : failed ? (
                    <Failed onRetry={() => load(month)} />
                ) : (
                    <Loading />
                )}
            </div>
            <Menu
                entries={[
                    { text: '添加', icon: 'plus', run: () => openNew(day) },
                    { text: '日程', icon: 'list', run: openList },
                    { text: '搜索', icon: 'search', run: openSearch },
                    { text: '今天', icon: 'today', run: () => slide(monthOf(today()), today()) }
                ]}
            />
        </div>
    );
}
