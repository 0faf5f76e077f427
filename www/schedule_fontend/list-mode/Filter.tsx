import { useState } from 'preact/hooks';

import { goBack, type ScreenProps, useShown } from '../../foundation/nav';
import { session } from '../../foundation/page/storage';
import { Button, Header, loading, Row, Rows } from '../../foundation/ui';
import { api, type Filter as Wanted } from '../api';
import { Badge } from '../parts/Badge';
import { DateRow } from '../parts/DateRow';
import { NO_NETWORK, tellFailure } from '../parts/failures';
import type { FilterOptions } from '../routes';
import { dateText, today } from '../rules/time';

/** The last confirmed filter, until the list is cleared or left. */
export const LAST_FILTER = 'filterState';

export function Filter({ options }: ScreenProps) {
    const [wanted, setWanted] = useState<Wanted>(() =>
        session.get(LAST_FILTER, { date: dateText(today()), type: 'MEETING', isSponsor: false, isCompleted: false })
    );
    const set = (change: Partial<Wanted>) => setWanted({ ...wanted, ...change });

    useShown(() => {
        // After a restart the list below waits for no result.
        if (!options) {
            goBack();
        }
    });

    async function confirm() {
        const busy = loading();

        try {
            const result = await api.find(wanted);

            session.set(LAST_FILTER, wanted);
            (options as FilterOptions).onResult(result, wanted.date);
            goBack();
        } catch (error) {
            tellFailure(error, NO_NETWORK);
        } finally {
            busy.close();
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
            <div class='form-buttons'>
                <Button onClick={confirm}>确认</Button>
                <Button kind='plain' onClick={() => goBack()}>
                    取消
                </Button>
            </div>
        </>
    );
}
