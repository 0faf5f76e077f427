import { useEffect, useLayoutEffect, useRef } from 'preact/hooks';

import { isRefusal, Refusal } from '../../foundation/http';
import { useClose, useShown } from '../../foundation/nav';
import { alert, useLoaded } from '../../foundation/ui';
import { api, me } from '../api';
import { ErrorCode, type Schedule } from '../api/records';
import { tellChange, useChanges } from '../changes';
import { takesPart } from '../rules/members';
import { codeOf, tellFailure } from './failures';

/** For whoever has no part in it any more, the schedule is gone. */
export async function loadSchedule(id: string) {
    const schedule = await api.schedule(id);

    if (!takesPart(schedule, me().user_id)) {
        throw new Refusal(ErrorCode.SCHEDULE_GONE, '您已经不在此日程中');
    }

    return schedule;
}

/** The schedule is there no more, or not for this user: every screen that shows it closes. */
export async function leaveGone(id: string, reason: unknown) {
    await alert((reason as Refusal).message || '日程不存在');
    tellChange({ kind: 'removed', id });
}

/** The schedule of a screen, with all that is done to it here or on the screen above. */
export function useSchedule(id: string) {
    const close = useClose();
    /** What is shown already, while the server may not know of it. */
    const underWay = useRef<Promise<unknown>>(undefined);
    const loaded = useLoaded(async () => {
        await underWay.current;

        return loadSchedule(id);
    });
    const { value, error } = loaded;
    const latest = useRef<Schedule>(undefined);
    const isStale = useRef(false);
    const isGone = isRefusal(error, ErrorCode.SCHEDULE_GONE);

    useLayoutEffect(() => {
        // Just loaded, so it may be newer than what the lists below show.
        if (value && value !== latest.current) {
            const { commentCount, ...schedule } = value;

            // It is shown here already. A screen below counts the comments that it has.
            latest.current = undefined;
            tellChange({ kind: 'changed', schedule });
            latest.current = value;
        }
    }, [value]);
    // biome-ignore lint/correctness/useExhaustiveDependencies: each answer is told once.
    useEffect(() => {
        if (isGone) {
            leaveGone(id, error);
        } else if (error !== undefined) {
            tellFailure(error, `请求日程基本信息出错${codeOf(error)}`);
        }
    }, [error]);
    useShown(() => {
        if (isStale.current) {
            isStale.current = false;
            loaded.reload();
        }
    });
    useChanges(change => {
        if (change.kind === 'changed' && change.schedule._id === id && latest.current) {
            latest.current = { ...latest.current, ...change.schedule };
            loaded.change(latest.current);
        } else if (change.kind === 'created') {
            isStale.current = true;
        } else if (change.kind === 'removed' && change.id === id) {
            close();
        }
    });

    return {
        /** Still on its way while the user reads that there is none. */
        loaded: isGone ? { ...loaded, value: undefined, error: undefined } : loaded,
        /** Shows a change here and in the lists below, also before its `request` is answered. */
        change(edit: (schedule: Schedule) => Schedule, request?: Promise<unknown>) {
            underWay.current = request?.catch(() => undefined) ?? underWay.current;
            tellChange({ kind: 'changed', schedule: edit(latest.current!) });
        }
    };
}
