/*
 * Keeps a draft of the filter in local state, beginning with the options the screen was opened
 * with, and lets each row change one part of it. Nothing is searched while the user taps; only the
 * confirm button sends the draft to the server. The screen then closes with both the filter and
 * its result, so the list that asked can show it without a search of its own.
 */
import { useState } from 'preact/hooks';

import { goBack, type ScreenProps, useClose } from '../../foundation/nav';
import { Button, Header, loading, Row, Rows } from '../../foundation/ui';
import { api, type Filter as Wanted } from '../api';
import { Badge } from '../parts/Badge';
import { DateRow } from '../parts/DateRow';
import { tellFailure } from '../parts/failures';
import type { Filtered } from '../routes';

/** Begins with the given filter, and hands back a `Filtered`. */
export function Filter({ options }: ScreenProps) {
    const close = useClose();
    const [wanted, setWanted] = useState<Wanted>(options);
    // Merges one change into the draft: after set({ type: 'TASK' }) the date, isSponsor and
    // isCompleted stay as they were.
    const set = (change: Partial<Wanted>) => setWanted({ ...wanted, ...change });

    async function confirm() {
        try {
            // The search is awaited before close gets its value, so a failed one jumps to the
            // catch and the screen stays open with all choices kept for another try.
            close({ wanted, result: await loading(api.find(wanted)) } satisfies Filtered);
        } catch (error) {
            tellFailure(error);
        }
    }

    return (
        <>
            <Header title='日程列表' />
            <Rows>
                <DateRow label='日期' text={wanted.date} value={wanted.date} onChange={date => set({ date })} />
            </Rows>
            <Rows title='筛选类型'>
                <Row
                    before={<Badge type='MEETING' />}
                    title='会议'
                    checked={wanted.type === 'MEETING'}
                    onClick={() => set({ type: 'MEETING' })}
                />
                <Row
                    before={<Badge type='TASK' />}
                    title='任务'
                    checked={wanted.type === 'TASK'}
                    onClick={() => set({ type: 'TASK' })}
                />
            </Rows>
            <Rows title='发起人筛选'>
                <Row title='被邀请的' checked={!wanted.isSponsor} onClick={() => set({ isSponsor: false })} />
                <Row title='自己发起的' checked={wanted.isSponsor} onClick={() => set({ isSponsor: true })} />
            </Rows>
            <Rows title='任务完成情况筛选'>
                <Row title='未完成' checked={!wanted.isCompleted} onClick={() => set({ isCompleted: false })} />
                <Row title='已完成' checked={wanted.isCompleted} onClick={() => set({ isCompleted: true })} />
            </Rows>
            <div class='bottom-buttons'>
                <Button onClick={confirm}>确认</Button>
                <Button kind='plain' onClick={() => goBack()}>
                    取消
                </Button>
            </div>
        </>
    );
}
