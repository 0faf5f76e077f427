import './joining.css';

import { isRefusal, Refusal } from '../http';
import { announcer, leaveApp, useHere } from '../nav';
import { pathOf } from '../page/address';
import { nameIn } from '../phrases';
import { alert, Button, failureText, loading, Picture, prompt } from '../ui';
import { DEFAULT_AVATAR, type OrgEntry } from './organizations';
import { authRequest, Status } from './request';
import { getItem, getNickname, SESSION } from './session';
import { isNameLength } from './text';

/** The texts around a request to join; each app words them in its own way. */
export type JoinPhrase =
    | 'button.apply'
    | 'error.alreadyBelong'
    | 'message.im'
    | 'dialog.title'
    | 'dialog.name'
    | 'dialog.sent'
    | 'error.exceed40'
    | 'error.notExist'
    | 'error.failed'
    | 'success.needApproved'
    | 'success.notNeedApproved';

/** Somebody asked to join an organization. */
export const [tellJoinRequest, useJoinRequests] = announcer();

interface Mine {
    organizations: OrgEntry[];
    /** Requests that nobody has answered yet. */
    applyings: { org_code: string }[];
}

const NOWHERE: Mine = { organizations: [], applyings: [] };

/** Where the user belongs, and where he has asked to join. */
export async function getMine(): Promise<Mine> {
    const path = pathOf`/users/${getItem(SESSION.USER_ID) ?? ''}/organizations`;
    const found = await authRequest<{ [K in keyof Mine]?: Mine[K] | null } | null>(path);

    return {
        organizations: (found?.organizations ?? []).filter(Boolean),
        applyings: (found?.applyings ?? []).filter(Boolean)
    };
}

type Say = (phrase: JoinPhrase) => string;

/**
 * Asks for the name under which the user wants to join an organization, sends the request and tells how it went. False
 * when the user may try again.
 */
async function joinOrganization(code: string, say: Say) {
    const name = await prompt({
        text: say('dialog.title'),
        label: say('dialog.name'),
        value: getNickname(),
        ok: say('dialog.sent'),
        check: text => (isNameLength(text) ? undefined : say('error.exceed40'))
    });

    if (!name) {
        return false;
    }
    try {
        const request = authRequest<{ approved?: boolean } | null>(pathOf`/organizations/${code}/applications`, {
            method: 'POST',
            body: {
                name,
                phone: getItem(SESSION.PHONE_NUMBER),
                intro: say('message.im') + name,
                avatar: getItem(SESSION.AVATAR)
            }
        });
        const result = await loading(request);

        tellJoinRequest();
        await alert(say(result?.approved ? 'success.notNeedApproved' : 'success.needApproved'));

        return true;
    } catch (error) {
        if (isRefusal(error, Status.ORG_NOT_FOUND)) {
            await alert(say('error.notExist'));

            return true;
        }
        // An earlier request may have let the user in, or this one, whose answer got lost.
        const { organizations, applyings } = await loading(getMine().catch(() => NOWHERE));
        const isThis = ({ org_code }: { org_code: string }) => org_code === code;
        const isLost = !(error instanceof Refusal);
        const outcome = organizations.some(isThis)
            ? say(isLost ? 'success.notNeedApproved' : 'error.alreadyBelong')
            : isLost && applyings.some(isThis) && say('success.needApproved');

        if (outcome) {
            tellJoinRequest();
        }
        await alert(outcome || failureText(error, say('error.failed')));

        return Boolean(outcome);
    }
}

interface JoinPageProps {
    org: Pick<OrgEntry, 'org_code' | 'name'>;
    /** The address of its picture. */
    logo?: string;
    isMember: boolean;
    say: Say;
}

/** One organization, and the way into it. The app ends with a request that was sent. */
export function JoinPage({ org, logo, isMember, say }: JoinPageProps) {
    const isHere = useHere();

    async function apply() {
        if (isMember) {
            await alert(say('error.alreadyBelong'));
        } else if ((await joinOrganization(org.org_code, say)) && isHere()) {
            leaveApp();
        }
    }

    return (
        <div class='org-join'>
            <Picture src={logo} fallback={DEFAULT_AVATAR} />
            <h1>{nameIn(org)}</h1>
            <Button onClick={apply}>{say('button.apply')}</Button>
        </div>
    );
}
