/*
 * Draws the rows of the editor and turns each input into an edit of the form, which its parent
 * holds. Edits go up as functions from the known form to the next one, so an answer that comes
 * late from another page is applied to the form as it is by then. Rows with a page behind them go
 * through asking, which opens the page, waits and takes the answer over. Texts, times and
 * repetition are open to the sponsor only, participants and reminder to everybody.
 */
import { Fragment } from 'preact';

import { Button, GrowingText, Row, Rows, Switch } from '../../foundation/ui';
import type { ScheduleType } from '../api/records';
import { LIMITS } from '../limits';
import { Badge, typeName } from '../parts/Badge';
import { DateRow } from '../parts/DateRow';
import { askChoice, askDeadline, askPeople } from '../routes';
import {
    endText,
    type Form,
    hasEnd,
    inputValue,
    moveEnd,
    moveStart,
    REPEAT_LABELS,
    repeatLabel,
    setRepeat,
    startText,
    switchFullDay
} from '../rules/editor';
import { NO_REMINDER, reminderLabel, remindersFor } from '../rules/reminders';

interface ScheduleFormProps {
    form: Form;
    /**
     * The type can be chosen only while this is true.
     */
    isNew: boolean;
    isSponsor: boolean;
    isReady: boolean;
    /** The user began to change something. */
    onTouch(): void;
    /**
     * Takes a function and not a finished form; the editor passes its state setter, which calls it
     * with the latest form.
     */
    onChange(edit: (form: Form) => Form): void;
    onSubmit(): Promise<void>;
    onCancel(): void;
}

/**
 * Pairs of the code that comes back as the answer and the label that is shown.
 */
const TYPES: [ScheduleType, string][] = [
    ['MEETING', typeName('MEETING')],
    ['TASK', typeName('TASK')]
];

export function ScheduleForm(props: ScheduleFormProps) {
    const { form, isNew, isSponsor, isReady, onTouch, onChange, onSubmit, onCancel } = props;
    const { isFullDay, start, end, repeat, deadline, people } = form;
    // Each edit passes here, so a change made without focusing a text, such as the full-day
    // switch, also makes saving possible.
    const change = (edit: (form: Form) => Form) => {
        onTouch();
        onChange(edit);
    };
    // Replaces the named fields alone and keeps the others as they are at that moment.
    const set = (changes: Partial<Form>) => change(known => ({ ...known, ...changes }));

    /** Opens the page behind a row, and takes its answer over, if any. */
    const asking =
        <T,>(open: () => Promise<T | undefined>, take: (answer: T) => void) =>
        async () => {
            // Opening the page already counts as a touch, even if it is left without an answer.
            onTouch();
            const answer = await open();

            // Compared with undefined and not just tested for truth, so that an answer such as 0
            // or an empty string is still taken.
            if (answer !== undefined) {
                take(answer);
            }
        };
    // Another type also clears the reminder. Choosing the same type again changes nothing, so the
    // reminder chosen before stays.
    const chooseType = asking(
        () => askChoice({ kind: 'type', rows: TYPES, value: form.type }),
        type => type !== form.type && set({ type, remind: NO_REMINDER })
    );
    const chooseRepeat = asking(
        () => askChoice({ kind: 'repeat', rows: REPEAT_LABELS, value: repeat }),
        rule => change(known => setRepeat(known, rule))
    );
    // The end goes along because the page refuses a deadline that is too early for it. The answer
    // may be NO_DEADLINE, which hasEnd tells from a date when the row is drawn.
    const chooseDeadline = asking(
        () => askDeadline({ deadline, end }),
        date => set({ deadline: date })
    );
    // The form keeps the reminder as a string, the choices use numbers. The list of choices
    // compares strictly, so without Number a stored "15" would leave the row for 15 unchecked.
    const chooseReminder = asking(
        () => askChoice({ kind: 'remind', rows: remindersFor(form), value: Number(form.remind) }),
        remind => set({ remind: String(remind) })
    );
    // Members who are not the sponsor may come here too, to invite others. The answer is the whole
    // list and replaces the old one.
    const editPeople = asking(
        () => askPeople(people, isSponsor),
        changed => set({ people: changed })
    );

    // The name is a key of both the form and LIMITS, so one function serves both inputs. A
    // read-only input can still get the focus, so a tap on it counts as a touch for others than
    // the sponsor as well.
    const line = (name: 'subject' | 'location', label: string) => (
        <input
            type='text'
            aria-label={label}
            placeholder={label}
            maxLength={LIMITS[name]}
            value={form[name]}
            readOnly={!isSponsor}
            onFocus={onTouch}
            onInput={event => set({ [name]: event.currentTarget.value })}
        />
    );

    // The Enter key in a text field could make the browser submit the form and load the page anew,
    // which would lose what was typed. Saving starts from the button's click instead.
    return (
        <form class='schedule-form' onSubmit={event => event.preventDefault()}>
            <div class='texts'>
                <div class='subject'>
                    {line('subject', '主题')}
                    <button type='button' aria-label='选择类型' disabled={!isNew} onClick={chooseType}>
                        <Badge type={form.type} />
                    </button>
                </div>
                {line('location', '地点')}
            </div>
            <Rows>
                <li>
                    <Switch
                        label='全天'
                        checked={isFullDay}
                        disabled={!isSponsor}
                        onChange={() => change(known => switchFullDay(known))}
                    />
                </li>
                <DateRow
                    label='开始'
                    text={startText(form)}
                    value={inputValue(start, isFullDay)}
                    withTime={!isFullDay}
                    disabled={!isSponsor}
                    onChange={value => change(known => moveStart(known, value))}
                />
                <DateRow
                    label='结束'
                    text={endText(form)}
                    value={inputValue(end, isFullDay)}
                    withTime={!isFullDay}
                    disabled={!isSponsor}
                    onChange={value => change(known => moveEnd(known, value))}
                />
                <Row title='重复' value={repeatLabel(repeat)} onClick={isSponsor ? chooseRepeat : undefined} />
                {repeat !== 'NONE' && (
                    <Row
                        title='结束重复'
                        value={hasEnd(deadline) ? deadline : '永不'}
                        onClick={isSponsor ? chooseDeadline : undefined}
                    />
                )}
            </Rows>
            <Rows>
                <Row
                    title='参与人'
                    value={
                        <span class='one-line'>
                            {people.map(({ user_id, name }, at) => (
                                <Fragment key={user_id}>
                                    {at > 0 && ','}
                                    <bdi>{name}</bdi>
                                </Fragment>
                            ))}
                        </span>
                    }
                    onClick={editPeople}
                />
                <Row title='提醒' value={reminderLabel(Number(form.remind), form)} onClick={chooseReminder} />
            </Rows>
            <div class='texts long-text'>
                <GrowingText
                    value={form.remark}
                    placeholder='备注'
                    readOnly={!isSponsor}
                    onFocus={onTouch}
                    onChange={remark => set({ remark })}
                />
            </div>
            <div class='bottom-buttons'>
                <Button disabled={!isReady} onClick={onSubmit}>
                    确定
                </Button>
                <Button kind='plain' onClick={onCancel}>
                    取消
                </Button>
            </div>
        </form>
    );
}
