/*
 * Lets the user choose between repeating for ever and a last date, and hands the choice back on
 * leaving by the header or the back key. While the page is open, an empty string stands for no
 * end; it becomes NO_DEADLINE on the way out.
 */
import { useState } from 'preact/hooks';

import { goBack, type ScreenProps, useBackKey } from '../../foundation/nav';
import { alert, Header, Row, Rows } from '../../foundation/ui';
import { NO_DEADLINE } from '../api/records';
import { DateRow } from '../parts/DateRow';
import type { DeadlineOptions } from '../routes';
import { DEADLINE_TOO_EARLY, endsTooEarly, hasEnd } from '../rules/editor';

export function RepeatEnd({ options }: ScreenProps) {
    const { deadline: given, end }: DeadlineOptions = options;
    // A deadline that is no real end becomes the empty string, which checks the first row and
    // leaves the date row blank.
    const [deadline, setDeadline] = useState(hasEnd(given) ? given! : '');

    async function leave() {
        // A date that is too early keeps the page open, so it does not reach the form.
        if (endsTooEarly(deadline, end)) {
            await alert(DEADLINE_TOO_EARLY);
        } else {
            goBack(deadline || NO_DEADLINE);
        }
    }

    useBackKey(leave);

    return (
        <>
            <Header title='结束重复' onBack={leave} />
            <Rows title='重复事件可以指定某个日期结束'>
                <Row title='永不' checked={!deadline} onClick={() => setDeadline('')} />
                <DateRow label='指定日期结束' text={deadline} value={deadline} onChange={setDeadline} />
            </Rows>
        </>
    );
}
