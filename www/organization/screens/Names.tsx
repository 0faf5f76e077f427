/*
 * Edits the three names of an organization. Only what the user typed is held in state, and it is
 * laid over a record whenever full names are needed: the known one for checks, a freshly loaded
 * one for sending. This way a field he didn't touch keeps a name that somebody else has just
 * stored.
 */
import { useState } from 'preact/hooks';

import { failureText, type OrgDetail, orMade, useClose, useDone, useTitleBar } from '../../foundation/kit';
import { alert, Field, Form, loading } from '../../foundation/ui';
import { api } from '../api';
import { changeOrg, knownOrg, loadOrg, tellLostAnswer, withOrg } from '../organization';
import { t } from '../phrases';
import { complaintAbout, type Names as NameRecord, namesOf, sameNames } from '../rules/names';

const isRenamed = async (code: string, names: NameRecord) => sameNames(names, namesOf(await loadOrg(code)));

function Editor({ org, title }: { org: OrgDetail; title: string }) {
    // An absent key means untouched. A field that was emptied holds '', which `??` and the spread
    // both respect, so the old name doesn't reappear.
    const [typed, setTyped] = useState<Partial<NameRecord>>({});
    const close = useClose();
    const done = useDone();
    const { org_code } = org;
    const field = (key: keyof NameRecord, language: string) => ({
        value: typed[key] ?? namesOf(org)[key],
        required: true,
        clearable: true,
        autofocus: language === t.locale(),
        onChange: (text: string) => setTyped(now => ({ ...now, [key]: text }))
    });

    /** What the user typed, on top of names that somebody else may have changed. */
    function wantedFor(record: OrgDetail): NameRecord {
        // If only en_name was typed, name and tw_name come from the record.
        const { name, en_name, tw_name } = { ...namesOf(record), ...typed };

        return { name: name.trim(), en_name: en_name.trim(), tw_name: tw_name.trim() };
    }

    async function rename() {
        // Loaded again right before sending, so the names may differ from those that `save` has
        // checked.
        const names = wantedFor(await loadOrg(org_code));

        await orMade(api.editProfile(org_code, names), () => isRenamed(org_code, names));

        return names;
    }

    async function save() {
        const known = knownOrg();
        const wanted = wantedFor(known ?? org);
        const complaint = complaintAbout(wanted);

        if (complaint) {
            await alert(t(complaint));
        } else if (known && sameNames(wanted, namesOf(known))) {
            close();
        } else {
            try {
                // The argument is awaited first, so a failed rename never reaches `changeOrg`, and
                // what it gets are the names really sent.
                changeOrg(org, await loading(rename()));
                await done(t('OrgName.message.modifySuccess'));
            } catch (error) {
                tellLostAnswer(error);
                await alert(failureText(error));
            }
        }
    }

    useTitleBar({
        title,
        right: [{ title: t('OrgName.header.done'), hook: 'pageHooks.editOrgName', onTap: save }]
    });

    return (
        <Form>
            <Field label={t('OrgName.name')} placeholder={t('OrgName.placeholder.name')} {...field('name', 'zh-CN')} />
            <Field
                label={t('OrgName.enName')}
                placeholder={t('OrgName.placeholder.enName')}
                {...field('en_name', 'en')}
            />
            <Field
                label={t('OrgName.twName')}
                placeholder={t('OrgName.placeholder.twName')}
                {...field('tw_name', 'zh-rTW')}
            />
        </Form>
    );
}

export const Names = withOrg(t('OrgName.header.title'), Editor);
