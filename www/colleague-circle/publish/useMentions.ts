/*
 * Keeps the colleagues chosen for a post, lets the host's picker change them, and turns them into
 * the form that the post carries.
 */
import { useState } from 'preact/hooks';

import { callHost } from '../../foundation/bridge/call';
import type { PickedEmployee } from '../../foundation/bridge/services';
import { toast } from '../../foundation/ui';
import { LIMITS } from '../limits';
import { t } from '../phrases';

/** The colleagues who are told of a post. */
export function useMentions() {
    const [people, setPeople] = useState<PickedEmployee[]>([]);

    return {
        people,
        async pick() {
            // The present choice goes along, because the answer replaces it as a whole.
            const picked = await callHost('Quorvane_Contact', 'getEmployeesFromCurrentOrg', {
                hideMe: 'true',
                selectedEmpList: people
            }).catch(() => undefined);

            // A failed call and an empty answer both leave the earlier choice as it was.
            if (picked?.length) {
                setPeople(picked.slice(0, LIMITS.mentions));
                if (picked.length > LIMITS.mentions) {
                    toast(t('publish.message.selectPeople'), 'plain', 3000);
                }
            }
        },
        toTopic: () => people.map(({ user_id, name }) => ({ username: user_id, nickname: name }))
    };
}
