/** What the host knows of its user and its servers. */
import { SERVER } from '../addresses';
import { phone } from '../state';
import { t } from '../texts';
import { askDialog } from '../ui/parts';
import { goHome } from '../views';

/**
 * Coordinates are in decimal degrees, as numbers rather than text.
 */
export const PLACE = { latitude: 31.2304, longitude: 121.4737, address: '上海市黄浦区人民大道 200 号' };

/**
 * Reads the token at the moment of the call, so a change of `phone.person` counts from the next
 * ticket on.
 */
export async function newTicket() {
    const response = await fetch(`${SERVER}/control/ticket`, {
        method: 'POST',
        headers: { 'Content-Type': 'application/json' },
        body: JSON.stringify({ access_token: phone.person.access_token })
    });

    // An error status doesn't make `fetch` reject, so it has to be turned into a failure here.
    if (!response.ok) {
        throw new Error('No ticket for this user');
    }

    return (await response.json()).user_ticket as string;
}

export const loginUser = () => {
    // `phone: number` avoids a local `phone` that would shadow the state read on the right.
    const { access_token, client_id, user_id, username, name, avatar, phone: number, domain_id } = phone.person;

    return {
        login_token: { access_token, client_id },
        login_user: { user_id, username, name, avatar, phone: number, domain_id }
    };
};

export function endSession() {
    goHome();
    // Left running on purpose of the `void`: callers don't wait for the user to close the dialog.
    void askDialog({ title: 'Quorvane', content: t('signedOut') }).catch(() => undefined);
}

export const config = () => ({
    _ApiUrl: `${SERVER}/api/`,
    _AdminUrl: `${SERVER}/admin/`,
    _Environment: 'dev' as const,
    encrypt_login: true,
    colleagueCircleUrl: `${SERVER}/circle-server/`,
    scheduleUrl: `${SERVER}/schedule-server`
});
