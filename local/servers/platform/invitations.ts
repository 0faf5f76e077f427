/*
 * Makes links into an organization and serves the people who open them. A member's request for a
 * link stores an Invitation under a random id; the link carries this id and the inviter's
 * client_id, and both are needed to find the invitation again. The landing page reads its details
 * by them, and an application sent from there goes to the organization stored with the invitation,
 * not to one named by the page. Invitations live in memory and end with the process.
 */
import { randomUUID } from 'node:crypto';
import type { FastifyRequest } from 'fastify';
import { toBuffer } from 'qrcode';
import { escapeString } from '../../../www/foundation/http/escape';
import { shareLink } from '../../../www/share/link';
import { bodyOf, Refusal, text } from '../answer';
import { ORGANIZATION } from '../people';
import type { Add } from './administration';
import type { Platform } from './platform';
import { Status } from './status';

/**
 * Thirty days in milliseconds.
 */
const LIFE_MS = 30 * 24 * 3600_000;

export interface Invitation {
    org_code: string;
    client_id: string;
    until: number;
    /** What the inviter's app told about itself and the inviter, escaped. */
    props: Record<string, string>;
}

/** `lang=en,app_name=Some, name,appDownloadUrl=https://...`: a value ends where the next name begins. */
function propertiesOf(props: string) {
    // Splitting only at commas before a known name leaves other commas in the value:
    // "app_name=Some, name,lang=en" gives "Some, name" and "en". Each pair is cut at its first
    // "=", so a link may contain more of them, and parts without "=" are dropped.
    return Object.fromEntries(
        props
            .split(/,(?=(?:lang|app_name|appDownloadUrl)=)/)
            .filter(pair => pair.includes('='))
            .map(pair => [pair.slice(0, pair.indexOf('=')), escapeString(pair.slice(pair.indexOf('=') + 1))])
    );
}

const originOf = ({ protocol, host }: FastifyRequest) => `${protocol}://${host}`;

/** Behind the phone's icon for invitations. */
function seedInvitation({ context, organizations }: Platform): Invitation {
    const { client_id, name, avatar } = context.people[0];

    return {
        org_code: ORGANIZATION,
        client_id,
        until: Number.POSITIVE_INFINITY,
        props: {
            name: organizations.get(ORGANIZATION)!.names.name,
            inviter: escapeString(name),
            userAvatar: avatar,
            app_name: 'Quorvane'
        }
    };
}

/** Links into an organization, and what people do with them who may have no account. */
export function addInvitations(add: Add, platform: Platform) {
    const invitations = new Map<string, Invitation>([['welcome', seedInvitation(platform)]]);

    // A wrong client_id gets the same answer as an unknown id. Expired invitations stay in the
    // map, so their links are reported as expired, not as missing.
    function find(id: unknown, clientId: unknown) {
        const invitation = invitations.get(text(id));

        if (!invitation || invitation.client_id !== clientId) {
            throw new Refusal(Status.PIN_CODE_NOT_FOUND, 'There is no such invitation.');
        }
        if (invitation.until < Date.now()) {
            throw new Refusal(Status.PIN_CODE_EXPIRED, 'The invitation has expired.');
        }

        return invitation;
    }

    /** Makes a link: as text for `format` "url", else drawn as a QR picture. */
    add('GET', '/organizations/:org/share', async (request, reply) => {
        const { client_id, avatar } = platform.user(request);
        const { org_code, names } = platform.asMember(request, request.params.org);
        const { format, inviter, props } = request.query;
        const properties = propertiesOf(text(props));
        const id = randomUUID();
        const link = shareLink(`${originOf(request)}/www/share/`, 'ORG', id, client_id);

        // The app's properties are spread first, so they cannot replace the name, inviter or
        // avatar set after them. The organization's name follows the app's `lang` and falls back
        // to the main name when that language is not listed or has no name.
        invitations.set(id, {
            org_code,
            client_id,
            until: Date.now() + LIFE_MS,
            props: {
                ...properties,
                name: { en: names.en_name, 'zh-rTW': names.tw_name }[properties.lang] || names.name,
                inviter: escapeString(text(inviter)),
                userAvatar: avatar
            }
        });

        return format === 'url'
            ? { content: escapeString(link) }
            : reply.type('image/png').send(await toBuffer(link, { width: 480, margin: 1 }));
    });

    add('GET', '/shares/:id', request => {
        const { props, org_code } = find(request.params.id, request.query.addresser);
        const { domain_id, logo = '' } = platform.organizations.get(org_code) ?? {};

        // The download address is only a default: one that the inviter's app sent comes later in
        // the spread and wins. The seeded invitation has none and gets this server's address.
        return {
            props: { appDownloadUrl: escapeString(`${originOf(request)}/`), ...props },
            org_code,
            domain_id,
            logo
        };
    });

    add('GET', '/client-address', request => request.ip);

    add('POST', '/invitations', request => {
        const { client_id, pin_code, captcha, invitee, addresser } = bodyOf(request);
        const { name, phone, intro } = (invitee ?? {}) as Record<string, unknown>;
        const { org_code } = find(pin_code, client_id);
        const number = text(phone);

        // The picture must have been drawn for the same client_id and addresser. Each try uses up
        // a picture, even when the name or number is refused afterwards; an invalid link is
        // refused before and costs none.
        if (!platform.codes.solve(text(client_id), String(addresser), text(captcha))) {
            throw new Refusal(Status.CODE_VERIFY_FAILED, 'The text in the picture was another one.');
        }
        if (!text(name) || !number) {
            throw new Refusal(Status.BAD_REQUEST, 'Name and phone number are needed.');
        }
        // Comes after all the checks, so a refused form never gets as far as the account.
        const { user_id, avatar } = platform.account(number);

        platform.organization(org_code).apply({ user_id, name: text(name), phone: number, avatar }, text(intro));
    });
}
