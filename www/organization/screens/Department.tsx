/*
 * Shows a form that adds a department below a chosen parent and sends it to the server. Pressing
 * the button checks the fields, builds one NewDepartment and passes it to `once` with two
 * callbacks: one creates it, the other looks for it in the parent's level. Success announces the
 * change, shows a message and then closes the page. On failure the page stays open, and the input
 * is kept as a draft if the user has already left.
 */
import { useState } from 'preact/hooks';

import { failureText, nameIn, type OrgDetail, once, useClose, useHere, useTitleBar } from '../../foundation/kit';
import { Button, Field, Form, loading, PickField, RadioField, toast, useForm } from '../../foundation/ui';
import { api, LEVEL_SIZE, type NewDepartment } from '../api';
import { keptDraft, tellLostAnswer, tellOrgChange, withOrg } from '../organization';
import { t } from '../phrases';
import type { OrgNode } from '../records';
import { isDepartmentName, isSortOrder } from '../rules/fields';
import { pickDepartment } from './DepartmentPicker';

/** The page closes when its message does. */
const MESSAGE_MS = 1200;

/**
 * Reads the parent's level page by page until the name turns up. A page shorter than LEVEL_SIZE is
 * the last one, so a level of exactly LEVEL_SIZE departments costs a second request, which comes
 * back empty and ends the loop with undefined.
 */
async function findDepartment(code: string, { parent_id, name }: NewDepartment) {
    for (let org_skip = 0; ; org_skip += LEVEL_SIZE) {
        const { children } = await api.getContacts(code, parent_id, { org_skip, org_limit: LEVEL_SIZE });
        const found = children?.find(department => department.name === name.trim());

        if (found || (children?.length ?? 0) < LEVEL_SIZE) {
            return found;
        }
    }
}

const draft = keptDraft<{
    parent: OrgNode;
    type: NewDepartment['type'];
    values: { name: string; sort_order: string };
}>();

function Editor({ org, title }: { org: OrgDetail; title: string }) {
    // `draft.take` is passed uncalled, so it runs when the component mounts and not at each
    // render.
    const [start] = useState(draft.take);
    const [parent, setParent] = useState<OrgNode>(start?.parent ?? org);
    const [type, setType] = useState<NewDepartment['type']>(start?.type ?? 'OU');
    const isHere = useHere();
    const close = useClose();
    const { values, field, check } = useForm(start?.values ?? { name: '', sort_order: '999' }, {
        name: text => (isDepartmentName(text) ? undefined : t('Org.list.orgWarn')),
        sort_order: text => (isSortOrder(text) ? undefined : t('Org.list.orderWarn'))
    });

    async function pickParent() {
        // The picker yields undefined when nothing was picked, and the parent then stays as it
        // was.
        setParent((await pickDepartment(org, parent.id)) ?? parent);
    }

    async function submit() {
        if (!check()) {
            return;
        }
        // Built after the check, so Number gets text that isSortOrder has accepted: '999' goes out
        // as 999.
        const department: NewDepartment = {
            parent_path: parent.path,
            parent_id: parent.id,
            name: values.name,
            sort_order: Number(values.sort_order),
            type
        };

        try {
            await loading(
                once<unknown>(
                    department,
                    () => api.addOrg(org.org_code, department),
                    () => findDepartment(org.org_code, department)
                )
            );
        } catch (error) {
            // While the page is open the form itself still holds the input. Once the user is gone
            // that state is lost, so it moves to the draft, from which the next Editor starts.
            if (!isHere()) {
                draft.keep({ parent, type, values });
            }
            tellLostAnswer(error);
            toast(failureText(error, '', t('message.error')), 'error');

            return;
        }
        tellOrgChange();
        // Closing waits for the toast, otherwise the page would vanish before the message could be
        // read.
        await toast(t('message.success'), 'success', MESSAGE_MS, true);
        close();
    }

    useTitleBar({ title });

    return (
        <>
            <Form>
                <PickField label={t('Org.list.parent')} required onClick={pickParent}>
                    {nameIn(parent)}
                </PickField>
                <Field label={t('Org.list.orgName')} placeholder={t('Org.list.orgPlc')} required {...field('name')} />
                <Field
                    label={t('Org.list.order')}
                    placeholder={t('Org.list.orderPlc')}
                    type='number'
                    required
                    {...field('sort_order')}
                />
                <RadioField
                    label={t('Org.list.category')}
                    choices={[
                        { text: t('Org.list.company'), value: 'O' },
                        { text: t('Org.list.org'), value: 'OU' }
                    ]}
                    value={type}
                    required
                    onChange={picked => setType(picked)}
                />
            </Form>
            <Button class='wide' onClick={submit}>
                {t('Org.button.add')}
            </Button>
        </>
    );
}

export const Department = withOrg(t('Org.header.title'), Editor);
