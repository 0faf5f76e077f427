/*
 * Shows the friend requests that wait for this user together with those agreed on this phone, and
 * lets the user agree to, delete or open them. The platform's list is merged with the stored
 * history, and people get the names that the user gave them. Agreeing and deleting both run under
 * a lock on the request's id; where the platform has to be told, the history and the list on
 * screen change only after that has succeeded. Since answers to several rows may overlap, they
 * change the newest list, not the one they started with.
 */
import { useEffect, useRef, useState } from 'preact/hooks';

import { callHost } from '../../foundation/bridge/call';
import {
    failureText,
    getItem,
    go,
    Loaded,
    makeImagesLinkByMediaid,
    orMade,
    Refusal,
    type ScreenProps,
    SESSION,
    useLoaded,
    useReturn,
    useTitleBar
} from '../../foundation/kit';
import { Avatar, Button, Empty, eachRow, loading, toast } from '../../foundation/ui';
import { api, type FriendApplication } from '../api';
import { SwipeRow } from '../parts/SwipeRow';
import { getNaming, jumpInUserPage } from '../people';
import { t } from '../phrases';
import { forget, isAgreed, keepAgreed, newestFirst, withHistory } from '../rules/history';

/**
 * A removed row keeps its leaving class for this long before it is dropped from the list, so a
 * transition on that class has to fit in.
 */
const FADE_MS = 200;

async function load() {
    const [named, waiting] = await Promise.all([getNaming(), api.getApprovalList()]);

    // Names are put in after the merge, so agreed requests from the storage get the user's present
    // remarks, too.
    return withHistory(waiting, getItem(SESSION.USER_ID) ?? '').map(application => ({
        ...application,
        addresser: named(application.addresser)
    }));
}

/**
 * Looks for the effect of an answer, not for its reply: after approve the addresser is among the
 * friends, after ignore the request is gone from the waiting ones.
 */
async function isAnswered({ id, addresser }: FriendApplication, ops: 'approve' | 'ignore') {
    if (ops === 'approve') {
        return (await api.getMyFriends()).some(({ user_id }) => user_id === addresser.user_id);
    }

    return !(await api.getApprovalList()).some(waiting => waiting.id === id);
}

const send = (application: FriendApplication, ops: 'approve' | 'ignore') =>
    orMade(api.editRelationships(application, ops), () => isAnswered(application, ops));

/** Whether the host lets this user add friends. */
function useMayAdd() {
    const [mayAdd, setMayAdd] = useState(false);

    useEffect(() => {
        // The answer may be an object with enabled or a bare value. Until it comes, and when the
        // call fails, mayAdd stays false and the title bar has no add button.
        callHost('Quorvane_Contact', 'isFriendOperationEnabled').then(
            answer => setMayAdd(Boolean(typeof answer === 'object' ? answer?.enabled : answer)),
            () => undefined
        );
    }, []);

    return mayAdd;
}

export function Approval({ params }: ScreenProps) {
    const applications = useLoaded(load);
    const [open, setOpen] = useState<string>();
    /** One row at a time goes. */
    const [leaving, setLeaving] = useState<string>();
    /** Each request takes one answer, and the button behind its row stays in reach while another is on its way. */
    const answering = useRef(new Set<string>());
    const mayAdd = useMayAdd();
    /** Other rows may have changed by the time of an answer. */
    const latest = useRef<FriendApplication[]>([]);

    // Set on each render, because an answer on its way still sees the values of the render it
    // began in.
    latest.current = applications.value ?? [];
    // On the host's page about a person the user may have answered, too.
    useReturn(applications.reload);

    useTitleBar({
        title: t(params.from === 'main' ? 'Approval.header.apply' : 'Approval.header.new'),
        right: mayAdd
            ? [
                  {
                      title: t('Approval.header.add'),
                      hook: 'cordovaEvents.goSearchPage',
                      onTap: () => go('search-results')
                  }
              ]
            : []
    });

    function openPerson({ addresser: { domain_id, user_id, name, phone } }: FriendApplication) {
        return jumpInUserPage({ domain_id, user_id, username: name, mobile: phone });
    }

    async function answer({ id }: FriendApplication, run: () => Promise<void>) {
        // A ref changes at once, whereas state would wait for the next render: a second quick tap
        // on the same request finds its id here and does nothing.
        if (answering.current.has(id)) {
            return;
        }
        answering.current.add(id);
        try {
            await run();
        } catch (error) {
            toast(failureText(error), 'error');
            if (error instanceof Refusal) {
                // The user may have answered on another phone.
                void applications.reload();
            }
        }
        // The catch above swallows a failure, so this is reached then, too; otherwise the request
        // could not be answered again.
        answering.current.delete(id);
    }

    const agree = (application: FriendApplication) =>
        answer(application, async () => {
            const agreed = { ...application, status: 'SUCCESS' };

            // Sent before anything is kept: a failure throws here, so the request stays waiting on
            // screen and out of the history.
            await send(application, 'approve');
            keepAgreed(agreed);
            // A list that was loaded meanwhile may know it neither as waiting nor as agreed.
            applications.change(newestFirst([...latest.current.filter(({ id }) => id !== agreed.id), agreed]));
        });

    const remove = (application: FriendApplication) =>
        answer(application, async () => {
            const { id } = application;

            // An agreed request is kept in the phone's storage, so deleting it takes it out there
            // and sends the platform nothing.
            if (isAgreed(application)) {
                forget(id);
            } else {
                await loading(send(application, 'ignore'));
            }
            setLeaving(id);
            await new Promise(resolve => setTimeout(resolve, FADE_MS));
            // The list is read after the pause, so an answer to another row during those 200 ms is
            // not undone.
            applications.change(latest.current.filter(each => each.id !== id));
            setLeaving(undefined);
            setOpen(undefined);
        });

    return (
        <Loaded of={applications} failed={t('Approval.error.failed')}>
            {list =>
                list.length ? (
                    <ul class='list requests'>
                        {eachRow(list, application => (
                            <SwipeRow
                                key={application.id}
                                open={open === application.id}
                                leaving={leaving === application.id}
                                button={t('Approval.button.delete')}
                                onOpen={out => setOpen(out ? application.id : undefined)}
                                onButton={() => leaving || void remove(application)}
                            >
                                <button type='button' class='row' onClick={() => void openPerson(application)}>
                                    <Avatar
                                        name={application.addresser.name}
                                        src={makeImagesLinkByMediaid(application.addresser.avatar)}
                                    />
                                    <span class='row-text'>
                                        <span class='row-title'>{application.addresser.name}</span>
                                        <span class='row-detail'>{application.intro}</span>
                                    </span>
                                </button>
                                {isAgreed(application) ? (
                                    <span class='row-mark'>{t('Approval.button.agreed')}</span>
                                ) : (
                                    <Button kind='plain' class='small' onClick={() => agree(application)}>
                                        {t('Approval.button.agree')}
                                    </Button>
                                )}
                            </SwipeRow>
                        ))}
                    </ul>
                ) : (
                    <Empty text={t('Approval.content.noApproval')} />
                )
            }
        </Loaded>
    );
}
