import { useEffect, useRef } from 'preact/hooks';

import { isRefusal } from '../../foundation/http';
import { useClose, useShown } from '../../foundation/nav';
import { alert, useLoaded } from '../../foundation/ui';
import { api, me } from '../api';
import { ErrorCode, type Schedule } from '../api/records';
import { tellChange, useChanges } from '../changes';
import { takesPart } from '../rules/members';
import { codeOf, tellFailure } from './failures';

/** The schedule is there no more, or not for this user: every screen that shows it closes. */
export async function leaveGone(id: string, notice = '日程不存在') {
    await alert(notice);
    tellChange({ kind: 'removed', id });
}

/** The schedule of a screen, with all that is done to it here or on the screen above. */
export function useSchedule(id: string) {
    const close = useClose();
    const loaded = useLoaded(() => api.schedule(id));
    const { value, error } = loaded;
    const latest = useRef(value);
    const isStale = useRef(false);
    const isOutside = value !== undefined && !takesPart(value, me().user_id);
    const isGone = isRefusal(error, ErrorCode.SCHEDULE_GONE);

    latest.current = value;
    // biome-ignore lint/correctness/useExhaustiveDependencies: each answer is told once.
    useEffect(() => {
        if (isOutside) {
            leaveGone(id, '您已经不在此日程中');
        } else if (isGone) {
            leaveGone(id);
        } else if (error !== undefined) {
            tellFailure(error, `请求日程基本信息出错${codeOf(error)}`);
        }
    }, [error, isOutside]);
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
        loaded: isOutside || isGone ? { ...loaded, value: undefined, error: undefined } : loaded,
        /** Shows a change here and in the lists below. */
        change: (edit: (schedule: Schedule) => Schedule) =>
            tellChange({ kind: 'changed', schedule: edit(latest.current!), moved: false })
    };
}
