import { goBack } from '../../foundation/nav';
import { alert, Failed, type LoadedValue, Loading } from '../../foundation/ui';
import { api, me } from '../api';
import { ErrorCode } from '../api/records';
import { tellChange } from '../changes';
import { takesPart } from '../rules/members';
import { codeOf, isRefusal, NO_NETWORK, tellFailure } from './failures';

/** In place of what is still on its way, or has not come. */
export const Waiting = ({ of: { error, reload } }: { of: LoadedValue<unknown> }) =>
    error === undefined ? <Loading /> : <Failed onRetry={reload} />;

/** Tells the user of a failure and leaves the rest to the caller. */
export const told = <T,>(answer: Promise<T>, refused = NO_NETWORK) =>
    answer.catch(error => {
        tellFailure(error, refused);
        throw error;
    });

/** The schedule is there no more, or not for this user: every screen that shows it closes. */
export async function leaveGone(id: string, notice = '日程不存在') {
    await alert(notice);
    tellChange({ kind: 'removed', id });
    goBack();
}

/** The schedule of a screen, which closes when there is none. */
export async function loadSchedule(id: string) {
    try {
        const schedule = await api.schedule(id);

        if (takesPart(schedule, me().user_id)) {
            return schedule;
        }
        await leaveGone(id, '您已经不在此日程中');
    } catch (error) {
        if (!isRefusal(error, ErrorCode.SCHEDULE_GONE)) {
            tellFailure(error, `请求日程基本信息出错${codeOf(error)}`);
            throw error;
        }
        await leaveGone(id);
    }
}
