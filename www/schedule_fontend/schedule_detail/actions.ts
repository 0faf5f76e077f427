import { isRefusal } from '../../foundation/http';
import { confirm, prompt } from '../../foundation/ui';
import { api, me } from '../api';
import { ErrorCode, type LogAction, type Member, type Schedule } from '../api/records';
import { tellChange } from '../changes';
import { typeName } from '../parts/Badge';
import { reasonOf, tellFailure } from '../parts/failures';
import { withAnswer, withMember } from '../rules/members';

const OFFLINE = '与服务器通讯出错';

/** Asks for a text, and keeps the question open with it until the server took it. */
const submit = (text: string, placeholder: string, refused: string, send: (text: string) => Promise<void>) =>
    prompt({
        text,
        placeholder,
        multiline: true,
        check: typed => send(typed).catch(error => reasonOf(error, refused, OFFLINE))
    });

interface Page {
    schedule: Schedule;
    change(edit: (schedule: Schedule) => Schedule): void;
    addLog(action: LogAction, content?: string): void;
}

/** What the user can do with a schedule, besides talking about it. */
export function actionsOf({ schedule: { _id: id, type }, change, addLog }: Page) {
    const myId = me().user_id;
    const noun = typeName(type);

    return {
        async accept() {
            change(schedule => withAnswer(schedule, myId, 'ACCEPT'));
            try {
                await api.accept(id);
                addLog('ACCEPT');
            } catch (error) {
                change(schedule => withAnswer(schedule, myId, 'NEUTRAL'));
                tellFailure(error, `接受${noun}失败`, OFFLINE);
            }
        },

        async refuse() {
            const reason = await submit(`是否拒绝该${noun}邀请?`, '请填写拒绝理由.', `拒绝${noun}失败`, text =>
                api.refuse(id, text)
            );

            if (reason !== undefined) {
                tellChange({ kind: 'removed', id });
            }
        },

        async complete() {
            const result = await submit('请填写完成成果', '成果描述', `完成${noun}失败`, text =>
                api.complete(id, text)
            );

            if (result !== undefined) {
                change(schedule => withMember(schedule, myId, { isCompleted: true }));
                addLog('COMPLETE', result);
            }
        },

        async restart() {
            try {
                await api.restart(id);
                change(schedule => withMember(schedule, myId, { isCompleted: false }));
                addLog('RESTART');
            } catch (error) {
                tellFailure(error, `重启${noun}失败`, OFFLINE);
            }
        },

        async reinvite({ member }: Member) {
            if (await confirm('确定重新邀请吗')) {
                try {
                    await api.reinvite(id, member);
                    change(schedule => withMember(schedule, member, { attitude: 'NEUTRAL' }));
                } catch (error) {
                    tellFailure(error, '重新邀请失败', OFFLINE);
                }
            }
        },

        async remove() {
            if (!(await confirm(`是否删除此${noun}`, { danger: true }))) {
                return;
            }
            try {
                await api.remove(id).catch(error => {
                    // Somebody was faster, and that is as good.
                    if (!isRefusal(error, ErrorCode.SCHEDULE_GONE)) {
                        throw error;
                    }
                });
                tellChange({ kind: 'removed', id });
            } catch (error) {
                tellFailure(error, `删除${noun}失败`);
            }
        }
    };
}
