import { isRefusal, Refusal } from '../../foundation/http';
import { orMade } from '../../foundation/http/lost';
import { confirm, prompt } from '../../foundation/ui';
import { api, me } from '../api';
import { ErrorCode, type LogAction, type Member, type Schedule } from '../api/records';
import { tellChange } from '../changes';
import { typeName } from '../parts/Badge';
import { reasonOf, tellFailure } from '../parts/failures';
import { memberOf, withAnswer, withMember } from '../rules/members';

const OFFLINE = '与服务器通讯出错';

/** Texts that failed after their question was closed, for when it is asked again. */
const unsent = new Map<string, string>();

interface Page {
    schedule: Schedule;
    change(edit: (schedule: Schedule) => Schedule, request?: Promise<unknown>): void;
    addLog(action: LogAction, content?: string): void;
    reload(): Promise<void>;
}

/** What the user can do with a schedule, besides talking about it. */
export function actionsOf({ schedule: { _id: id, type }, change, addLog, reload }: Page) {
    const myId = me().user_id;
    const noun = typeName(type);

    /** What was done before on another phone, or now with its answer lost, is as good as done. */
    const attempt = (request: Promise<unknown>, isDone: (member?: Member) => boolean, memberId = myId) =>
        orMade(request, async () => isDone(memberOf(await api.schedule(id), memberId)));

    /** A refusal says that the schedule isn't any more as it is shown here. */
    async function tell(error: unknown, refused: string, offline = OFFLINE) {
        // That it is gone is told by the new look at it.
        if (!isRefusal(error, ErrorCode.SCHEDULE_GONE)) {
            await tellFailure(error, refused, offline);
        }
        if (error instanceof Refusal) {
            reload();
        }
    }

    /** Asks for a text, and keeps the question open with it until the server took it. */
    async function submit(
        question: { text: string; placeholder: string; refused: string },
        send: (text: string) => Promise<void>,
        done: (text: string) => void
    ) {
        const { text, placeholder, refused } = question;
        const key = id + text;
        let isOpen = true;
        let failure: unknown;

        await prompt({
            text,
            placeholder,
            multiline: true,
            value: unsent.get(key),
            async check(typed) {
                try {
                    await send(typed);
                } catch (error) {
                    // The back key closes the question, but doesn't stop what was sent.
                    if (!isOpen) {
                        unsent.set(key, typed);
                        tell(error, refused);

                        return;
                    }
                    failure = error;

                    return isRefusal(error, ErrorCode.SCHEDULE_GONE) ? undefined : reasonOf(error, refused, OFFLINE);
                }
                failure = undefined;
                unsent.delete(key);
                done(typed);
            }
        });
        isOpen = false;
        if (failure instanceof Refusal) {
            reload();
        }
    }

    return {
        tell,

        async accept() {
            const request = attempt(api.accept(id), member => member?.attitude === 'ACCEPT');

            change(schedule => withAnswer(schedule, myId, 'ACCEPT'), request);
            try {
                await request;
                addLog('ACCEPT');
                // What was accepted may have been moved since it was shown.
                reload();
            } catch (error) {
                change(schedule => withAnswer(schedule, myId, 'NEUTRAL'));
                await tell(error, `接受${noun}失败`);
            }
        },

        refuse: () =>
            submit(
                { text: `是否拒绝该${noun}邀请?`, placeholder: '请填写拒绝理由.', refused: `拒绝${noun}失败` },
                reason => attempt(api.refuse(id, reason), member => member?.attitude === 'REFUSE'),
                () => tellChange({ kind: 'removed', id })
            ),

        complete: () =>
            submit(
                { text: '请填写完成成果', placeholder: '成果描述', refused: `完成${noun}失败` },
                result =>
                    attempt(
                        api.complete(id, result),
                        member => member?.isCompleted === true && member.description === result
                    ),
                result => {
                    change(schedule => withMember(schedule, myId, { isCompleted: true }));
                    addLog('COMPLETE', result);
                }
            ),

        async restart() {
            try {
                await attempt(api.restart(id), member => member?.isCompleted === false);
                change(schedule => withMember(schedule, myId, { isCompleted: false }));
                addLog('RESTART');
            } catch (error) {
                await tell(error, `重启${noun}失败`);
            }
        },

        async reinvite({ member: invited }: Member) {
            if (await confirm('确定重新邀请吗')) {
                try {
                    await attempt(api.reinvite(id, invited), member => member?.attitude === 'NEUTRAL', invited);
                    change(schedule => withMember(schedule, invited, { attitude: 'NEUTRAL' }));
                } catch (error) {
                    await tell(error, '重新邀请失败');
                }
            }
        },

        async remove() {
            if (!(await confirm(`是否删除此${noun}`, { danger: true }))) {
                return;
            }
            try {
                await orMade(api.remove(id), async () =>
                    isRefusal(await api.schedule(id).catch(reason => reason), ErrorCode.SCHEDULE_GONE)
                );
                tellChange({ kind: 'removed', id });
            } catch (error) {
                tellFailure(error, `删除${noun}失败`);
            }
        }
    };
}
