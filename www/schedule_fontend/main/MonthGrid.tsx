/*
 * Draws one month as a grid of day buttons with dots for meetings and tasks. It holds no state:
 * the chosen day and the marks come in, and a tap goes out through onSelect.
 */
import type { Marks } from '../rules/occurrences';
import { dayOfMonth, monthDayText, monthOf, today, type WallTime } from '../rules/time';
import { daysOfGrid } from './grid';

interface MonthGridProps {
    month: number;
    selected: WallTime;
    /**
     * Missing until the month is loaded; the days can be drawn and chosen without it.
     */
    marks?: Map<WallTime, Marks>;
    onSelect(day: WallTime): void;
}

/**
 * Puts the dots into words for the button's label: a day with only a task gives its date and 有任务,
 * since filter drops the absent parts.
 */
const describe = (day: WallTime, marks?: Marks) =>
    [monthDayText(day), marks?.meeting && '有会议', marks?.task && '有任务'].filter(Boolean).join('，');

export const MonthGrid = ({ month, selected, marks, onSelect }: MonthGridProps) => (
    <div class='month-grid'>
        {daysOfGrid(month).map(day => {
            const dots = marks?.get(day);

            // Days of neighbouring months fill the grid but are disabled and not marked as
            // pressed, so a chosen 31st isn't pressed in the next month's grid as well.
            return (
                <button
                    type='button'
                    key={day}
                    class='day'
                    disabled={monthOf(day) !== month}
                    aria-label={describe(day, dots)}
                    aria-current={day === today() ? 'date' : undefined}
                    aria-pressed={day === selected && monthOf(day) === month}
                    onClick={() => onSelect(day)}
                >
                    <span class='day-box'>
                        {dayOfMonth(day)}
                        {dots && (
                            <span class='marks'>
                                {dots.meeting && <i class='meeting' />}
                                {dots.task && <i class='task' />}
                            </span>
                        )}
                    </span>
                </button>
            );
        })}
    </div>
);
