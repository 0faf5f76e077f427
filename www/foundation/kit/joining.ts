import { isRefusal } from '../http';
import { pathOf } from '../page/address';
import { alert, failureText, loading, prompt } from '../ui';
import { authRequest, Status } from './request';
import { getItem, SESSION } from './session';
import { getStrLength } from './text';

/** The texts around a request to join; each app words them in its own way. */
export type JoinPhrase =
    | 'message.im'
    | 'dialog.title'
    | 'dialog.name'
    | 'dialog.sent'
    | 'error.exceed40'
    | 'error.notExist'
    | 'error.failed'
    | 'success.needApproved'
    | 'success.notNeedApproved';

/**
 * Asks for the name under which the user wants to join an organization, sends the request and tells how it went. False
 * when the user may try again.
 */
export async function joinOrganization(code: string, say: (phrase: JoinPhrase) => string) {
    const name = await prompt({
        text: say('dialog.title'),
        label: say('dialog.name'),
        value: getItem(SESSION.NICKNAME),
        ok: say('dialog.sent'),
        check: text => (getStrLength(text) > 40 ? say('error.exceed40') : undefined)
    });

    if (!name) {
        return false;
    }
    const busy = loading();

    try {
        const result = await authRequest<{ approved?: boolean } | null>(pathOf`/organizations/${code}/applications`, {
            method: 'POST',
            body: {
                name,
                phone: getItem(SESSION.PHONE_NUMBER),
                intro: say('message.im') + name,
                avatar: getItem(SESSION.AVATAR)
            }
        }).finally(() => busy.close());

        await alert(say(result?.approved ? 'success.notNeedApproved' : 'success.needApproved'));

        return true;
    } catch (error) {
        const isGone = isRefusal(error, Status.ORG_NOT_FOUND);

        await alert(isGone ? say('error.notExist') : failureText(error, say('error.failed')));

        return isGone;
    }
}
