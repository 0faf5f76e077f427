/*
 * Lists an organization's administrators, lets the user add people from the contact picker and
 * lets an owner remove them. A change goes to the platform first and into the loaded list after it
 * succeeds, without waiting for a reload. Both actions wait for answers while the list may change,
 * so they read it through a ref and not from the render they began in. When a call's outcome is in
 * doubt, a fresh count from the platform can settle it.
 */
import { useRef } from 'preact/hooks';

import {
    failureText,
    getContacts,
    getItem,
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
import { Avatar, alert, Button, eachRow, loading, Row, toast } from '../../foundation/ui';
import { api } from '../api';
import { orgCodeOf } from '../organization';
import { t } from '../phrases';
import type { OrgAdmin } from '../records';

export function Administrators({ params }: ScreenProps) {
    const code = orgCodeOf(params);
    const list = useLoaded(() => api.getAdministratorList(code), [code]);
    const latest = useRef(list);
    const end = useRef<HTMLDivElement>(null);
    // Undefined until the list has loaded, so the buttons for removal stay away until then.
    const isOwner = list.value?.some(({ user_id, type }) => user_id === getItem(SESSION.USER_ID) && type === 'OWNER');

    // Set on each render, so that an action still waiting finds the newest list after its await.
    latest.current = list;
    useReturn(list.reload);

    // Compares with the list at the time of the call. add uses it twice, before the request and
    // after it, and may get different answers.
    const withoutKnown = (people: OrgAdmin[]) =>
        people.filter(({ user_id }) => !latest.current.value?.some(admin => admin.user_id === user_id));

    // Asks the platform itself, because the list on screen can't tell whether a request took
    // effect.
    const countAmong = async (ids: string[]) =>
        (await api.getAdministratorList(code)).filter(({ user_id }) => ids.includes(user_id)).length;

    async function add() {
        // A colleague may have removed some of them, who can be picked again.
        list.reload();
        try {
            // No answer from the picker counts as nobody picked, and then no request is sent.
            const added = withoutKnown((await getContacts()) ?? []);

            if (added.length) {
                const ids = added.map(({ user_id }) => user_id);

                // The check wants the full number: of three people sent, two found on the platform
                // are no success.
                await loading(
                    orMade(api.addAdministrator(code, ids), async () => (await countAmong(ids)) === ids.length)
                );
                // Meanwhile the user may have picked the same people again.
                latest.current.change([...(latest.current.value ?? []), ...withoutKnown(added)]);
                // Waits for the next frame, so that the new rows can be in place before the end of
                // the list is scrolled to.
                requestAnimationFrame(() => end.current?.scrollIntoView({ behavior: 'smooth' }));
            }
        } catch (error) {
            await alert(failureText(error, t('Administrator.message.error')));
        }
    }

    async function remove({ user_id }: OrgAdmin) {
        try {
            // Here the check is the reverse: the removal holds if the person is no longer found.
            await orMade(api.removeAdministrator(code, user_id), async () => !(await countAmong([user_id])));
            toast(t('Administrator.message.removed'), 'success');
            latest.current.change(latest.current.value!.filter(admin => admin.user_id !== user_id));
        } catch (error) {
            // A refusal shows its own text in passing, while other failures open a dialog with the
            // general phrase.
            if (error instanceof Refusal) {
                toast(failureText(error), 'error');
            } else {
                await alert(t('Administrator.message.error'));
            }
        }
    }

    useTitleBar({
        title: t('Administrator.header.title'),
        right: list.value && [
            { title: t('Administrator.header.add'), hook: 'pageHooks.addAdministrator', args: [true], onTap: add }
        ]
    });

    return (
        <Loaded of={list} failed={t('Administrator.message.error')}>
            {administrators => (
                <>
                    <ul class='list'>
                        {eachRow(administrators, admin => (
                            <Row
                                key={admin.user_id}
                                title={admin.name}
                                detail={admin.username}
                                before={<Avatar name={admin.name} src={makeImagesLinkByMediaid(admin.avatar)} />}
                                value={
                                    isOwner && (
                                        <Button kind='plain' class='small' onClick={() => remove(admin)}>
                                            {t('Administrator.button.cancel')}
                                        </Button>
                                    )
                                }
                            />
                        ))}
                    </ul>
                    <div ref={end} />
                </>
            )}
        </Loaded>
    );
}
