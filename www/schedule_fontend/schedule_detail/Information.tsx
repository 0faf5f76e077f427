/*
 * Draws the facts of one schedule: title, remark, place, time, attendees, reminder, and for types
 * other than MEETING the progress of the work. The components keep no state of their own. Taps go
 * to the actions passed in, and their outcome shows once a changed schedule is handed down. The
 * user's own attendee record decides which reminder and which progress button appear.
 */
import { type ComponentChildren, Fragment } from 'preact';
import { useLayoutEffect } from 'preact/hooks';

import { shieldPage } from '../../foundation/page/taps';
import { Button } from '../../foundation/ui';
import { me } from '../api';
import type { Schedule } from '../api/records';
import { Badge } from '../parts/Badge';
import { Icon, type IconName } from '../parts/Icon';
import { memberOf, nameOf } from '../rules/members';
import { NO_REMINDER, reminderText } from '../rules/reminders';
import { progressOf } from '../rules/tasks';
import { spanText } from '../rules/time';
import type { actionsOf } from './actions';

const Line = ({ icon, children }: { icon: IconName; children: ComponentChildren }) => (
    <li>
        <Icon name={icon} size={18} />
        <span>{children}</span>
    </li>
);

interface InformationProps {
    schedule: Schedule;
    /**
     * Derived from actionsOf, so a renamed or removed action shows up here as a type error.
     */
    actions: ReturnType<typeof actionsOf>;
}

/** Coloured by their answers. The sponsor can tap who refused. */
const Participants = ({ schedule, actions }: InformationProps) => (
    <>
        {schedule.attendees.map((member, at) => {
            const { member: id, attitude } = member;
            const name = nameOf(schedule, id);
            const look = attitude.toLowerCase();

            // A comma stands before each name but the first, and wbr lets the line break there, as
            // no space follows the comma. Only a REFUSE seen by the sponsor becomes a button;
            // reinvite takes the whole member and asks before it sends anything.
            return (
                <Fragment key={id}>
                    {at > 0 && ','}
                    <wbr />
                    {attitude === 'REFUSE' && schedule.sponsor === me().user_id ? (
                        <button type='button' class={`person ${look}`} onClick={() => actions.reinvite(member)}>
                            {name}
                        </button>
                    ) : (
                        <span class={`person ${look}`}>{name}</span>
                    )}
                </Fragment>
            );
        })}
    </>
);

function Progress({ schedule, actions }: InformationProps) {
    const percentage = progressOf(schedule.attendees);
    // Undefined when the user isn't among the attendees; then the bar shows without a button. The
    // effect below returns shieldPage as its cleanup, so it runs when isCompleted changes or the
    // component goes away, not when it first appears.
    const own = memberOf(schedule, me().user_id);

    // biome-ignore lint/correctness/useExhaustiveDependencies: the button that takes the other's place takes no second tap.
    useLayoutEffect(() => shieldPage, [own?.isCompleted]);

    // The same percentage sets the bar's width, its accessible value and the text, so the three
    // can't disagree. Only an attendee who accepted gets a button: restart sends at once, while
    // complete first asks for a result.
    return (
        <div class='progress'>
            <div
                class='progress-bar'
                role='progressbar'
                aria-label='任务进度'
                aria-valuenow={percentage}
                aria-valuemin={0}
                aria-valuemax={100}
            >
                <i style={{ width: `${percentage}%` }} />
            </div>
            <span>{percentage}%</span>
            {own?.attitude === 'ACCEPT' &&
                (own.isCompleted ? (
                    <Button kind='plain' onClick={actions.restart}>
                        <Icon name='restart' size={18} /> 重启
                    </Button>
                ) : (
                    <Button onClick={() => void actions.complete()}>
                        <Icon name='done' size={18} /> 完成
                    </Button>
                ))}
        </div>
    );
}

export function Information({ schedule, actions }: InformationProps) {
    const { type, subject, remark, location, sponsor, createTime, commentCount } = schedule;
    // The reminder belongs to the user's own attendee record. NO_REMINDER stands in both when
    // there is no such record and when it has no remind; a remind of 0 is kept, which || would
    // lose.
    const remind = Number(memberOf(schedule, me().user_id)?.remind ?? NO_REMINDER);

    // The span is cut at ' 至 ' so that each moment gets its own time element, and the separator is
    // put back between them. A text without the separator stays one moment. The split depends on
    // the exact wording of spanText, spaces included.
    return (
        <section class='information'>
            <h2>
                <Badge type={type} />
                {subject}
            </h2>
            {remark && <p class='remark'>{remark}</p>}
            <ul class='facts'>
                {location && <Line icon='place'>{location}</Line>}
                <Line icon='clock'>
                    {spanText(schedule)
                        .split(' 至 ')
                        .map((moment, at) => (
                            <Fragment key={moment}>
                                {at > 0 && ' 至 '}
                                <time>{moment}</time>
                            </Fragment>
                        ))}
                </Line>
                <Line icon='people'>
                    <Participants schedule={schedule} actions={actions} />
                </Line>
                <Line icon='bell'>{reminderText(remind, schedule)}</Line>
            </ul>
            {type !== 'MEETING' && <Progress schedule={schedule} actions={actions} />}
            <p class='created'>
                <span>
                    该日程于 {createTime.slice(0, 10)} 由"<bdi>{nameOf(schedule, sponsor)}</bdi>"创建
                </span>
                <span>评论({commentCount})</span>
            </p>
        </section>
    );
}
