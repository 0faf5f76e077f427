import { useEffect, useRef, useState } from 'preact/hooks';

import {
    failureText,
    makeImagesLinkByMediaid,
    Refusal,
    type ScreenProps,
    Status,
    useTitleBar
} from '../../foundation/kit';
import { Avatar, alert, Button, confirm, Empty, Failed, Loading, MoreButton, toast } from '../../foundation/ui';
import { api } from '../api';
import { orgCodeOf } from '../organization';
import { t } from '../phrases';
import type { OrgApplication } from '../records';
import { type Approvals, addPage, decide, isPending, NONE, nextPage, PAGE_SIZE } from '../rules/approvals';

const STATUS = {
    APPLYING: 'Approval.content.application',
    APPROVED: 'Approval.content.joined',
    REJECTED: 'Approval.content.denied',
    IGNORED: 'Approval.content.ignore'
} as const;

interface ApplicationRowProps {
    application: OrgApplication;
    selected: boolean;
    onToggle(): void;
}

function ApplicationRow({ application, selected, onToggle }: ApplicationRowProps) {
    const { name, phone, avatar } = application.addresser;
    const person = (
        <>
            <Avatar name={name} src={makeImagesLinkByMediaid(avatar)} />
            <span class='row-text'>
                <span class='row-title'>{name}</span>
                <span class='row-detail'>{phone}</span>
            </span>
        </>
    );

    return (
        <li>
            {isPending(application) ? (
                <label class='row'>
                    {person}
                    <input type='checkbox' class='tick' checked={selected} onChange={onToggle} />
                </label>
            ) : (
                <div class='row'>
                    {person}
                    <span class={`status ${application.status}`}>
                        {t(STATUS[application.status] ?? STATUS.IGNORED)}
                    </span>
                </div>
            )}
        </li>
    );
}

export function Approval({ params }: ScreenProps) {
    const code = orgCodeOf(params);
    const [approvals, setApprovals] = useState(NONE);
    const [selected, setSelected] = useState<string[]>([]);
    const [failure, setFailure] = useState('');
    const latest = useRef(approvals);
    const pending = approvals.list.filter(isPending).map(({ id }) => id);
    const allSelected = pending.every(id => selected.includes(id));

    function show(changed: Approvals) {
        latest.current = changed;
        setApprovals(changed);
    }

    /** Loads one page; when no request is pending any more, the first page of the decided ones. */
    async function load() {
        setFailure('');
        try {
            let page: OrgApplication[];
            let asked: Approvals;

            do {
                asked = latest.current;
                const { status, skip } = nextPage(asked);

                page = await api.approvalPetitions(code, status, skip, PAGE_SIZE);
                show(addPage(latest.current, page));
            } while (!page.length && !asked.history);
        } catch (error) {
            const text = failureText(error, t('Approval.message.error'));

            if (latest.current.list.length) {
                await alert(text);
            } else {
                setFailure(text);
            }
        }
    }

    function restart() {
        setSelected([]);
        show(NONE);

        return load();
    }

    // biome-ignore lint/correctness/useExhaustiveDependencies: another organization has other requests.
    useEffect(() => {
        restart();
    }, [code]);

    async function push(ops: 'APPROVE' | 'REJECT') {
        const ids = pending.filter(id => selected.includes(id));

        if (!ids.length) {
            toast(t('Approval.message.noRecord'), 'plain', 1000);

            return;
        }
        if (!(await confirm(t(ops === 'APPROVE' ? 'Approval.message.through' : 'Approval.message.denied')))) {
            return;
        }
        try {
            await api.decide(code, ids, ops);
            show(decide(latest.current, ids, ops === 'APPROVE' ? 'APPROVED' : 'REJECTED'));
            setSelected([]);
        } catch (error) {
            if (error instanceof Refusal && error.status === Status.APPROVALED) {
                await alert(t('Approval.message.processed'));
                await restart();
            } else {
                await alert(failureText(error, t('Approval.message.error')));
            }
        }
    }

    useTitleBar({
        title: t('Approval.header.title'),
        right: pending.length
            ? [
                  {
                      title: t(allSelected ? 'Approval.header.unselect' : 'Approval.header.select'),
                      hook: 'pageHooks.selectAll',
                      args: [!allSelected],
                      onTap: (all: boolean) => setSelected(all ? pending : [])
                  }
              ]
            : []
    });

    if (failure) {
        return <Failed text={failure} onRetry={load} />;
    }
    if (!approvals.list.length) {
        return approvals.more ? <Loading /> : <Empty text={t('Approval.content.noInfo')} />;
    }

    return (
        <div class='screen'>
            <div class='scroller'>
                <ul class='list'>
                    {approvals.list.map(application => (
                        <ApplicationRow
                            key={application.id}
                            application={application}
                            selected={selected.includes(application.id)}
                            onToggle={() =>
                                setSelected(now =>
                                    now.includes(application.id)
                                        ? now.filter(id => id !== application.id)
                                        : [...now, application.id]
                                )
                            }
                        />
                    ))}
                </ul>
                {approvals.more && <MoreButton text={t('Approval.button.more')} onMore={load} />}
            </div>
            <footer class='decision'>
                <Button onClick={() => push('APPROVE')}>{t('Approval.button.pass')}</Button>
                <Button kind='plain' onClick={() => push('REJECT')}>
                    {t('Approval.button.refuse')}
                </Button>
            </footer>
        </div>
    );
}
