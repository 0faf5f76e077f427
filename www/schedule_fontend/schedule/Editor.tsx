import { useState } from 'preact/hooks';

import { goBack, type ScreenProps, useBackKey } from '../../foundation/nav';
import { alert, confirm, Header, loading, useLoaded } from '../../foundation/ui';
import { api, me } from '../api';
import { ErrorCode } from '../api/records';
import { tellChange } from '../changes';
import { isRefusal, tellFailure } from '../parts/failures';
import { leaveGone, loadSchedule, Waiting } from '../parts/loading';
import {
    changedSchedule,
    complaintAbout,
    createBody,
    type Form,
    formOf,
    memberUpdateBody,
    newForm,
    updateBody
} from '../rules/editor';
import { dayOf, readTime, today } from '../rules/time';
import { ScheduleForm } from './ScheduleForm';

interface EditingProps {
    title: string;
    first: Form;
    /** Anybody but the sponsor changes only the own reminder and invites others. */
    isSponsor?: boolean;
    /** A change is offered for saving once something was touched, a new schedule once it has a subject. */
    isNew?: boolean;
    /** Told that the schedule is gone. */
    onGone?(): void;
    save(form: Form): Promise<unknown>;
}

function Editing({ title, first, isSponsor = true, isNew = false, onGone, save }: EditingProps) {
    const [form, setForm] = useState(first);
    const [touched, setTouched] = useState(isNew);
    const isReady = touched && form.subject.trim() !== '';

    async function cancel() {
        if (!isReady || (await confirm('是否放弃编辑'))) {
            goBack();
        }
    }

    async function submit() {
        const complaint = isSponsor ? complaintAbout(form) : undefined;

        if (complaint) {
            await alert(complaint);

            return;
        }
        const busy = loading();

        try {
            await save(form);
            goBack();
        } catch (error) {
            if (isRefusal(error, ErrorCode.SCHEDULE_GONE)) {
                onGone?.();
            } else {
                tellFailure(error, '日程保存失败，请稍后重试');
            }
        } finally {
            busy.close();
        }
    }

    useBackKey(cancel);

    return (
        <>
            <Header title={title} onBack={cancel} />
            <ScheduleForm
                form={form}
                isNew={isNew}
                isSponsor={isSponsor}
                isReady={isReady}
                onTouch={() => setTouched(true)}
                onChange={setForm}
                onSubmit={submit}
                onCancel={cancel}
            />
        </>
    );
}

export function NewSchedule({ params }: ScreenProps) {
    const [first] = useState(() => {
        const day = params.day ? readTime(params.day) : today();

        return newForm(me(), day === today() ? undefined : dayOf(day));
    });

    async function save(form: Form) {
        await api.create(createBody(form, me()));
        tellChange({ kind: 'created' });
    }

    return <Editing title='新建日程' first={first} isNew save={save} />;
}

export function EditSchedule({ params: { scheduleId = '' } }: ScreenProps) {
    const loaded = useLoaded(() => loadSchedule(scheduleId));
    const schedule = loaded.value;

    if (!schedule) {
        return (
            <>
                <Header title='修改日程' />
                <Waiting of={loaded} />
            </>
        );
    }
    const isSponsor = schedule.sponsor === me().user_id;

    async function save(form: Form) {
        if (isSponsor) {
            await api.update(updateBody(form, schedule!, me()));
        } else {
            await api.updateAsMember(memberUpdateBody(form, schedule!, me()));
        }
        tellChange({ kind: 'changed', schedule: changedSchedule(form, schedule!, me().user_id), moved: isSponsor });
    }

    return (
        <Editing
            title='修改日程'
            first={formOf(schedule, me().user_id)}
            isSponsor={isSponsor}
            onGone={() => leaveGone(scheduleId)}
            save={save}
        />
    );
}
