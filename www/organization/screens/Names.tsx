import { useState } from 'preact/hooks';

import { failureText, type OrgDetail, orMade, useClose, useDone, useTitleBar } from '../../foundation/kit';
import { alert, Field, Form, loading } from '../../foundation/ui';
import { api } from '../api';
import { changeOrg, knownOrg, loadOrg, tellLostAnswer, withOrg } from '../organization';
import { t } from '../phrases';
import { complaintAbout, type Names as NameRecord, namesOf, sameNames } from '../rules/names';

const isRenamed = async (code: string, names: NameRecord) => sameNames(names, namesOf(await loadOrg(code)));

function Editor({ org, title }: { org: OrgDetail; title: string }) {
    const [names, setNames] = useState(() => namesOf(org));
    const close = useClose();
    const done = useDone();
    const field = (key: keyof typeof names, language: string) => ({
        value: names[key],
        required: true,
        clearable: true,
        autofocus: language === t.locale(),
        onChange: (text: string) => setNames(now => ({ ...now, [key]: text }))
    });

    async function save() {
        const wanted = { name: names.name.trim(), en_name: names.en_name.trim(), tw_name: names.tw_name.trim() };
        const complaint = complaintAbout(wanted);
        const known = knownOrg();

        if (complaint) {
            await alert(t(complaint));
        } else if (known && sameNames(wanted, namesOf(known))) {
            close();
        } else {
            try {
                await loading(orMade(api.editProfile(org.org_code, wanted), () => isRenamed(org.org_code, wanted)));
                changeOrg(org, wanted);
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
