/*
 * Sends a friend request with an introduction that the user can edit. The person is looked up from
 * the first render on, while he is typing, and sending waits for that lookup.
 */
import { useState } from 'preact/hooks';

import { callHost } from '../../foundation/bridge/call';
import { getNickname, leaveApp, type ScreenProps, useHere, useTitleBar } from '../../foundation/kit';
import { alert, Field, Form, loading } from '../../foundation/ui';
import { api, type PlatformUser } from '../api';
import { t } from '../phrases';

/** The host knows more of a person than the address, which names the one to ask. */
async function findPerson({ params: { userid, domainid }, options }: ScreenProps): Promise<PlatformUser> {
    // A failing host call counts as knowing nothing, so the fallbacks below apply.
    const known = userid
        ? await callHost('Quorvane_Contact', 'getUserInfoByUserId', { user_id: userid, domain_id: domainid }).catch(
              () => undefined
          )
        : undefined;

    // The host's record comes first, then the user handed over by the previous screen, then the
    // bare ids with an empty name.
    return known ?? options ?? { user_id: userid, domain_id: domainid, name: '' };
}

export function Send(props: ScreenProps) {
    const [intro, setIntro] = useState(t('Send.placeholder.im') + getNickname());
    const isHere = useHere();
    // The initializer runs once, so later renders share one promise instead of asking the host
    // again.
    const [person] = useState(() => findPerson(props));

    async function send() {
        if (!intro.trim()) {
            await alert(t('Send.error.needVerifyInfo'));

            return;
        }
        try {
            await loading(person.then(asked => api.addFriend(asked, intro.trim())));
            await alert(t('Send.message.sended', { name: (await person).name }), { ok: t('Send.button.ok') });
            // The alert waits for the user, who may have left the screen meanwhile.
            if (isHere()) {
                leaveApp();
            }
        } catch {
            await alert(t('Send.error.sentFailed'));
        }
    }

    useTitleBar({
        title: t('Send.header.title'),
        right: [{ title: t('Send.header.send'), hook: 'cordovaEvents.send', onTap: send }]
    });

    return (
        <Form>
            <Field label={t('Send.content.title')} value={intro} clearable onChange={setIntro} />
        </Form>
    );
}
