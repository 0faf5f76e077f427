/*
 * Shows the page that an editor's row opens: the participants, or a list of choices drawn from
 * pairs of code and label. The tapped code goes back through goBack as the answer to the row that
 * asked.
 */
import { goBack, type ScreenProps } from '../../foundation/nav';
import { Header, Row, Rows } from '../../foundation/ui';
import type { ScheduleType } from '../api/records';
import { Badge } from '../parts/Badge';
import type { ChoiceOptions } from '../routes';
import { Participants } from './Participants';

/**
 * The header's title, then the hint above the rows. Participants need no entry, as Select turns to
 * their page before this is read.
 */
const TEXTS = {
    type: ['选择类型', '选择类型'],
    repeat: ['重复', '重复设定，可以使事件在设定的周期内发生'],
    remind: ['提醒', '选择提醒时间']
};

/** One tap chooses and goes back. */
function Choices({ options }: { options: ChoiceOptions }) {
    const { kind, rows, value } = options;
    const [title, hint] = TEXTS[kind];

    // The checked row is found by strict comparison, so the value must be of the same type as the
    // codes.
    return (
        <>
            <Header title={title} />
            <Rows title={hint}>
                {rows.map(([code, label]) => (
                    <Row
                        key={code}
                        before={kind === 'type' && <Badge type={code as ScheduleType} />}
                        title={label}
                        checked={code === value}
                        onClick={() => goBack(code)}
                    />
                ))}
            </Rows>
        </>
    );
}

/** The page behind the editor's rows. */
export const Select = ({ options }: ScreenProps) =>
    options.kind === 'participant' ? <Participants options={options} /> : <Choices options={options} />;
