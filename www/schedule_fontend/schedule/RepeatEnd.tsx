import { useState } from 'preact/hooks';

import { goBack, type ScreenProps, useBackKey, useShown } from '../../foundation/nav';
import { alert, Header, Row, Rows } from '../../foundation/ui';
import { NO_DEADLINE } from '../api/records';
import { DateRow } from '../parts/DateRow';
import type { DeadlineOptions } from '../routes';
import { DEADLINE_TOO_EARLY, endsTooEarly, hasEnd } from '../rules/editor';

export function RepeatEnd({ options }: ScreenProps) {
    const given = options as DeadlineOptions | undefined;
    const [deadline, setDeadline] = useState(hasEnd(given?.deadline) ? given!.deadline! : '');

    async function leave() {
        if (given && endsTooEarly(deadline, given.end)) {
            await alert(DEADLINE_TOO_EARLY);
        } else {
            given?.onChange(deadline || NO_DEADLINE);
            goBack();
        }
    }

    useBackKey(leave);
    useShown(() => {
        // After a restart there is no editor to answer to.
        if (!given) {
            goBack();
        }
    });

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
