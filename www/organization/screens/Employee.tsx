/*
 * Adds a member, or edits the one handed over in `options`, and sends the fields that differ from
 * the stored record. Saving trims the input, works out the changes, checks them and stops early if
 * there are none. When the positions of an existing member changed, his current record is fetched
 * first, so that edits made elsewhere are either merged or reported as a conflict. `send`,
 * `findSaved` and the final announcement share the variable `sent`, which holds what really went
 * out.
 */
import { useState } from 'preact/hooks';

import {
    ask,
    failureText,
    once,
    Refusal,
    type ScreenProps,
    useClose,
    useDone,
    useHere,
    useTitleBar
} from '../../foundation/kit';
import { Button, Field, Form, loading, PickField, toast, useForm } from '../../foundation/ui';
import { api } from '../api';
import { departmentName, keptDraft, orgCodeOf, tellLostAnswer, tellOrgChange } from '../organization';
import { t } from '../phrases';
import type { EmployeePosition, OrgEmployee } from '../records';
import { isEmailOrEmpty, isMobileOrEmpty, isSortOrder } from '../rules/fields';
import { complaintAboutPositions, isOvertaken, rebasePositions, withIds } from '../rules/positions';

/** A position's department is named in the user's language here, and in the main one by the platform. */
const textOf = (value: unknown) =>
    JSON.stringify(Array.isArray(value) ? withoutIds(value) : value, ['org_id', 'job_title', 'primary']);

/** Only that is checked and sent: people may have joined without a title, and others changed the rest meanwhile. */
function changesOf(saved: Partial<OrgEmployee>, before: Partial<OrgEmployee> = {}) {
    const changes = { ...saved };

    for (const name of Object.keys(saved) as (keyof OrgEmployee)[]) {
        // A field missing before counts as an empty text. For a new member an empty mobile is
        // therefore dropped, while sort_order 999 stays, because 999 and '' differ. An empty list
        // of positions stays too and so gets checked.
        if (textOf(saved[name]) === textOf(before[name] ?? '')) {
            delete changes[name];
        }
    }

    return changes;
}

/**
 * Sorted, so that a new order or another primary position doesn't count as a move: ids b, a and a,
 * b both give 'a,b'. The sort works on the array that `map` made, not on the caller's.
 */
const departmentsOf = (positions: OrgEmployee['positions']) => String(positions.map(({ org_id }) => org_id).sort());

/** Whether the tree shows the member where it did. */
const staysInPlace = (employee: OrgEmployee, { sort_order, positions }: Partial<OrgEmployee>) =>
    !sort_order && (!positions || departmentsOf(positions) === departmentsOf(employee.positions));

/**
 * The search may return other people as well, so the exact account name decides. Undefined when
 * nobody has it.
 */
const findMember = async (code: string, wanted: string) =>
    (await api.searchContacts(code, wanted)).find(({ username }) => username === wanted);

/**
 * The ids tell the rows of the form apart and are not sent. A title that is missing becomes null,
 * so that absent and null compare as equal.
 */
const withoutIds = (positions: EmployeePosition[]) =>
    positions.map(({ id, ...position }) => ({ ...position, job_title: position.job_title?.trim() ?? null }));

/**
 * Makes a check for a required field. Blanks alone count as empty, in line with the trimming in
 * `save`.
 */
const filled = (warning: string) => (text: string) => (text.trim() ? undefined : warning);

const draft = keptDraft<Partial<OrgEmployee>>();

export function Employee({ params, options }: ScreenProps) {
    const code = orgCodeOf(params);
    const isHere = useHere();
    const close = useClose();
    const done = useDone();
    const employee: OrgEmployee | undefined = options;
    // The draft is taken only when no employee was given, so editing somebody leaves a kept draft
    // untouched.
    const [start] = useState(() => employee ?? draft.take() ?? {});
    // The positions as the form found them, fixed for its lifetime. The edited list starts from
    // this same array and shares its ids, and both are needed later to compare with what others
    // have stored.
    const [before] = useState(() => withIds(start.positions ?? []));
    const [positions, setPositions] = useState<EmployeePosition[]>(before);
    const [positionError, setPositionError] = useState<string>();
    const { values, field, check } = useForm(
        {
            username: start.username ?? '',
            name: start.name ?? '',
            sort_order: String(start.sort_order ?? 999),
            mobile: start.mobile ?? '',
            email: start.email ?? ''
        },
        {
            username: filled(t('Employee.list.accountWarn')),
            name: filled(t('Employee.list.nameWarn')),
            sort_order: text => (isSortOrder(text) ? undefined : t('Employee.list.orderWarn')),
            // Checked in trimmed form because `save` sends it trimmed.
            mobile: text => (isMobileOrEmpty(text.trim()) ? undefined : t('Employee.list.mobileWarn')),
            email: text => (isEmailOrEmpty(text.trim()) ? undefined : t('Employee.list.emailWarn'))
        }
    );

    function checkPositions() {
        const complaint = complaintAboutPositions(positions);

        setPositionError(complaint && t(complaint));

        return !complaint;
    }

    // Drops the old complaint before the position page opens, and keeps the current list when that
    // page gives no answer.
    async function editPositions() {
        setPositionError(undefined);
        setPositions((await ask('position', {}, positions)) ?? positions);
    }

    async function save() {
        const saved = {
            username: values.username.trim(),
            name: values.name.trim(),
            mobile: values.mobile.trim(),
            email: values.email.trim(),
            sort_order: Number(values.sort_order),
            positions: withoutIds(positions)
        };
        // Compared with the employee and not with `start`: a restored draft was never stored, so
        // all that is filled in there has to be sent.
        const changes = changesOf(saved, employee);
        // Run before the condition below, so that one tap shows the faults of the fields and of
        // the positions together. Positions that didn't change are not checked.
        const fieldsFine = check();

        if ((changes.positions && !checkPositions()) || !fieldsFine) {
            return;
        }
        if (!Object.keys(changes).length) {
            close();

            return;
        }
        // Starts as the plain changes, so `findSaved` has something to compare even if `send`
        // fails before it gets to merge.
        let sent = changes;

        async function send() {
            // A fresh read is needed only for an existing member whose positions changed. If the
            // search doesn't find him, the changes go out as they are.
            const now = employee && changes.positions && (await findMember(code, saved.username));

            if (now) {
                const theirs = withIds(now.positions);

                if (isOvertaken(before, positions, theirs)) {
                    // The next form begins with what others have made of it.
                    tellOrgChange();
                    throw new Refusal(409);
                }
                // The list is sent as a whole, so sending the user's copy unmerged would undo what
                // others have stored since the form opened.
                sent = { ...changes, positions: withoutIds(rebasePositions(before, positions, theirs)) };
            }

            return api.saveEmployee(code, sent, employee?.user_id);
        }

        async function findSaved() {
            const now = await findMember(code, saved.username);

            // Nothing left over means that every field sent already has its new value: with sent {
            // name: 'Li' } and a stored name 'Li' the changes are empty, and the member is
            // returned.
            return now && !Object.keys(changesOf(sent, now)).length ? now : undefined;
        }

        try {
            // The key holds the changes as the user made them, not `sent`, which a fresh read may
            // alter between attempts.
            await loading(once<unknown>([code, employee?.user_id, changes], send, findSaved));
            // Read after `send` has finished, so it includes merged positions. A new mobile number
            // hands over the updated record, whereas a new department or sort order passes
            // undefined, as the member's place in the tree may be different.
            tellOrgChange(employee && staysInPlace(employee, sent) ? { ...employee, ...sent } : undefined);
            await done(t('message.success'));
        } catch (error) {
            if (!employee && !isHere()) {
                // Keeps trimmed values and positions without ids. The next form gives them new ids
                // through `withIds`.
                draft.keep(saved);
            }
            tellLostAnswer(error);
            toast(failureText(error, '', t('message.error')), 'error');
        }
    }

    useTitleBar({ title: t(employee ? 'Employee.header.editTitle' : 'Employee.header.title') });

    return (
        <>
            <Form>
                <Field
                    label={t('Employee.list.account')}
                    placeholder={t('Employee.list.accountPlc')}
                    required
                    // An account is a person's for good.
                    disabled={Boolean(employee)}
                    {...field('username')}
                />
                <Field
                    label={t('Employee.list.name')}
                    placeholder={t('Employee.list.namePlc')}
                    required
                    {...field('name')}
                />
                <PickField
                    label={t('Employee.list.position')}
                    placeholder={t('Employee.list.positionPlc')}
                    required
                    error={positionError}
                    onClick={editPositions}
                >
                    {positions.length > 0 &&
                        positions.map(position => (
                            <span key={position.id} class='position-line'>
                                <bdi>{departmentName(position)}</bdi>
                                {position.job_title && ' · '}
                                <bdi>{position.job_title}</bdi>
                            </span>
                        ))}
                </PickField>
                <Field
                    label={t('Employee.list.order')}
                    placeholder={t('Employee.list.orderPlc')}
                    type='number'
                    required
                    {...field('sort_order')}
                />
                <Field
                    label={t('Employee.list.mobile')}
                    placeholder={t('Employee.list.mobilePlc')}
                    type='tel'
                    {...field('mobile')}
                />
                <Field
                    label={t('Employee.list.email')}
                    placeholder={t('Employee.list.emailPlc')}
                    type='email'
                    {...field('email')}
                />
            </Form>
            <Button class='wide' onClick={save}>
                {t(employee ? 'Employee.button.save' : 'Employee.button.add')}
            </Button>
        </>
    );
}
