/*
 * Shows the requests to join an organization and lets an administrator approve or reject several
 * at once. useApprovals holds the requests, loads further pages and sends decisions; this screen
 * holds just the ticked ids. The pending ids are worked out anew on each render, and both the
 * title bar button and the footer buttons rely on them. A decision runs from the ticks through a
 * question to the user to the request, and the ticks are cleared once it is through.
 */
import { useState } from 'preact/hooks';

import {
    failureText,
    Loaded,
    makeImagesLinkByMediaid,
    Refusal,
    type ScreenProps,
    Status,
    useHere,
    useTitleBar
} from '../../foundation/kit';
import { Avatar, alert, Button, confirm, Empty, eachRow, loading, MoreButton, toast } from '../../foundation/ui';
import { orgCodeOf } from '../organization';
import { t } from '../phrases';
import type { OrgApplication } from '../records';
import { isPending } from '../rules/approvals';
import { useApprovals } from './useApprovals';

/**
 * Phrases for the decided rows. A status that has no entry here is shown as IGNORED.
 */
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

/**
 * A pending request becomes a label, so a tap anywhere on the row toggles its box; a decided one
 * shows its status and can't be ticked.
 */
function ApplicationRow({ application, selected, onToggle }: ApplicationRowProps) {
    // Callers must pass a request that has an addresser, since taking the fields apart would throw
    // without one.
    const { name, phone, avatar } = application.addresser!;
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
    const requests = useApprovals(orgCodeOf(params));
    const isHere = useHere();
    // May hold ids that pend no longer, so it is read together with pending before anything is
    // sent.
    const [selected, setSelected] = useState<string[]>([]);
    const pending = requests.list.filter(isPending).map(({ id }) => id);
    // True for an empty list as well, which does no harm as the button is missing then. Once
    // another page brings pending requests, it turns false and the button offers to select again.
    const allSelected = pending.every(id => selected.includes(id));

    async function push(ops: 'APPROVE' | 'REJECT') {
        // Keeps what is both ticked and pending. With a and b ticked and b decided meanwhile, a
        // alone is sent.
        const ids = pending.filter(id => selected.includes(id));

        if (!ids.length) {
            toast(t('Approval.message.noRecord'), 'plain', 1000);

            return;
        }
        // The ids are fixed before the question, so the answer applies to what was ticked when the
        // button was tapped.
        if (!(await confirm(t(ops === 'APPROVE' ? 'Approval.message.through' : 'Approval.message.denied')))) {
            return;
        }
        try {
            await loading(requests.decide(ids, ops));
            // Comes after the await, so a failed request leaves the ticks in place for another
            // try.
            setSelected([]);
            // The rows tell it to whoever still sees them.
            if (!isHere()) {
                toast(t('message.success'), 'success');
            }
        } catch (error) {
            // Somebody else has dealt with the requests already. The ticks and the list are both
            // out of date, so the list starts over after the message.
            if (error instanceof Refusal && error.status === Status.APPROVALED) {
                await alert(t('Approval.message.processed'));
                setSelected([]);
                requests.restart();
            } else {
                await alert(failureText(error, t('Approval.message.error')));
            }
        }
    }

    // With a and b pending and a ticked, the button offers to select and its argument is true;
    // with both ticked it offers to unselect, with false.
    useTitleBar({
        title: t('Approval.header.title'),
        right: pending.length
            ? [
                  {
                      title: t(allSelected ? 'Approval.header.unselect' : 'Approval.header.select'),
                      hook: 'pageHooks.selectAll',
                      args: [!allSelected],
                      // Takes in the pending requests loaded so far; those on later pages stay
                      // unticked.
                      onTap: (all: boolean) => setSelected(all ? pending : [])
                  }
              ]
            : []
    });

    // The footer stands below decided requests too. If none is pending, its buttons lead to the
    // short notice in push.
    return (
        <Loaded of={requests.loaded} failed={t('Approval.message.error')}>
            {list =>
                list.length ? (
                    <div class='screen'>
                        <div class='scroller'>
                            <ul class='list'>
                                {eachRow(list, application => (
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
                            {requests.more && <MoreButton text={t('Approval.button.more')} onMore={requests.load} />}
                        </div>
                        <footer class='bottom-buttons'>
                            <Button onClick={() => void push('APPROVE')}>{t('Approval.button.pass')}</Button>
                            <Button kind='plain' onClick={() => void push('REJECT')}>
                                {t('Approval.button.refuse')}
                            </Button>
                        </footer>
                    </div>
                ) : (
                    <Empty text={t('Approval.content.noInfo')} />
                )
            }
        </Loaded>
    );
}
