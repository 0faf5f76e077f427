/*
 * Screens for creating a schedule and for editing one, both drawn by Editing, which holds the form
 * as state and leaves the saving to a function given by its screen. That function builds a request
 * body, sends it through once or orMade together with a check that looks on the server for the
 * result, and then tells the change through tellChange. If saving fails, Editing keeps the form,
 * or opens anew with it when the user has left meanwhile. An edit is laid over a freshly loaded
 * copy of the schedule before it is sent.
 */
import { useRef, useState } from 'preact/hooks';
import { isRefusal, isUnanswered } from '../../foundation/http';
import { once, orMade } from '../../foundation/http/lost';
import { type ScreenProps, useBackKey, useClose, useHere } from '../../foundation/nav';
import { alert, confirm, Header, loading } from '../../foundation/ui';
import { api, me } from '../api';
import { ErrorCode } from '../api/records';
import { tellChange } from '../changes';
import { tellFailure } from '../parts/failures';
import { Waiting } from '../parts/loading';
import { leaveGone, loadSchedule, useSchedule } from '../parts/useSchedule';
import { type Edited, openEditor, openNew } from '../routes';
import {
    changedSchedule,
    complaintAbout,
    createBody,
    type Form,
    formOf,
    isSaved,
    memberUpdateBody,
    newForm,
    onTop,
    updateBody
} from '../rules/editor';
import { readDay, today } from '../rules/time';
import { ScheduleForm } from './ScheduleForm';

interface EditingProps {
    title: string;
    /**
     * Also what cancel compares the texts with, so it has to stay the same while the form is
     * edited.
     */
    first: Form;
    /** Was sent before, and not saved. */
    isDraft: boolean;
    /** Of a schedule that is there already: saving is offered once something was touched, not by its subject alone. */
    id?: string;
    /** Anybody but the sponsor changes only the own reminder and invites others. */
    isSponsor?: boolean;
    /**
     * Has to reject when nothing was saved: the editor closes as soon as it fulfils.
     */
    save(form: Form): Promise<unknown>;
    /** Opens the editor once more, with what the form holds. */
    reopen(form: Form): void;
}

function Editing({ title, first, isDraft, id, isSponsor = true, save, reopen }: EditingProps) {
    const close = useClose();
    const isHere = useHere();
    const [form, setForm] = useState(first);
    // A draft of an existing schedule already holds unsaved changes, so it can be saved again
    // without another touch.
    const [touched, setTouched] = useState(!id || isDraft);
    // Trimmed, so a subject of spaces alone does not count.
    const isReady = touched && form.subject.trim() !== '';

    async function cancel() {
        // Somebody may begin with the text and leave the subject for last.
        const hasText = form.remark !== first.remark || form.location !== first.location;

        // A new form with only a remark cannot be saved yet, but is still asked about. With no
        // subject and both texts unchanged it closes without a question.
        if (!(isReady || hasText) || (await confirm('是否放弃编辑'))) {
            close();
        }
    }

    async function submit() {
        // Only the sponsor's form is checked, since for others the texts, times and repetition are
        // read-only and they could not correct them.
        const complaint = isSponsor ? complaintAbout(form) : undefined;

        if (complaint) {
            alert(complaint);

            return;
        }
        try {
            await loading(save(form));
            close();
        } catch (error) {
            // Only an existing schedule has an id, so a new one falls through to the general
            // message.
            if (id && isRefusal(error, ErrorCode.SCHEDULE_GONE)) {
                leaveGone(id, error);
            } else {
                // The request may have taken effect, but what is stored now is unknown. So the
                // change is told without a schedule, also after an edit.
                if (isUnanswered(error)) {
                    tellChange({ kind: 'created' });
                }
                await tellFailure(error, '日程保存失败，请稍后重试');
                // The back key leaves a save that takes long.
                if (!isHere()) {
                    reopen(form);
                }
            }
        }
    }

    useBackKey(cancel);

    return (
        <>
            <Header title={title} onBack={cancel} />
            <ScheduleForm
                form={form}
                isNew={!id}
                isSponsor={isSponsor}
                isReady={isReady}
                onTouch={() => setTouched(true)}
                onChange={setForm}
                onSubmit={submit}
                onCancel={() => void cancel()}
            />
        </>
    );
}

export function NewSchedule({ params, options: draft }: ScreenProps) {
    // Made once, so that later renders, even after midnight, keep the same starting form. Today is
    // passed on as undefined, like an address without a day: on 2015-01-05 the day "2015-01-05"
    // gives undefined, "2015-01-06" is kept.
    const [first] = useState<Form>(() => {
        const day = readDay(params.day);

        return draft ?? newForm(me(), day === today() ? undefined : day);
    });

    async function save(form: Form) {
        const body = createBody(form, me());

        await once<unknown>(
            body,
            () => api.create(body),
            async () => {
                // Others may have the same subject, so isSaved compares each one found with the
                // form and the sponsor.
                const { noRepeatSchedules, repeatSchedules } = await api.find({ subject: body.subject });

                return [...noRepeatSchedules, ...repeatSchedules].find(each => isSaved(form, each, body.sponsor));
            }
        );
        tellChange({ kind: 'created' });
    }

    return (
        <Editing
            title='新建日程'
            first={first}
            isDraft={Boolean(draft)}
            save={save}
            reopen={form => openNew(form.start, form)}
        />
    );
}

export function EditSchedule({ params: { scheduleId = '' }, options }: ScreenProps) {
    // Set when the editor is reopened after a failed save: the edits and the forms before them, to
    // be laid over the schedule as it is now.
    const draft: Edited | undefined = options;
    const { loaded } = useSchedule(scheduleId);
    /** What the user began with and tried to save. Others may change the schedule meanwhile. */
    const before = useRef<Form[]>([]);
    const schedule = loaded.value;

    // The hooks stand above this return because they must run in the same order on every render.
    if (!schedule) {
        return (
            <>
                <Header title='修改日程' />
                <Waiting of={loaded} />
            </>
        );
    }
    const myId = me().user_id;
    const isSponsor = schedule.sponsor === myId;

    // Filled at the first render that has the schedule and not replaced when it is loaded again,
    // so the starting point of the edits stays fixed.
    if (!before.current.length) {
        before.current = [formOf(schedule, myId)];
    }
    const [first] = before.current;

    async function save(edited: Form) {
        const now = await loadSchedule(scheduleId);
        const form = onTop(edited, before.current, formOf(now, myId));

        // Comes after onTop, which should see the earlier forms only, and before the request, so
        // that a try that fails is known at the next save or in the reopened editor.
        before.current.push(edited);
        await orMade(
            isSponsor ? api.update(updateBody(form, now, me())) : api.updateAsMember(memberUpdateBody(form, now, me())),
            async () => isSaved(form, await api.schedule(scheduleId), myId)
        );
        tellChange({ kind: 'changed', schedule: changedSchedule(form, now, myId) });
    }

    return (
        <Editing
            title='修改日程'
            first={draft ? onTop(draft.form, draft.before, first) : first}
            isDraft={Boolean(draft)}
            id={scheduleId}
            isSponsor={isSponsor}
            save={save}
            reopen={form => openEditor(scheduleId, { form, before: before.current })}
        />
    );
}
