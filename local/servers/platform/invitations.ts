import { randomUUID } from 'node:crypto';
import type { FastifyRequest } from 'fastify';
import { toBuffer } from 'qrcode';
import { escapeString } from '../../../www/foundation/http/escape';
import { text } from '../answer';
import type { Platform } from './platform';

/** `lang=en,app_name=Some, name,appDownloadUrl=https://...`: a value ends where the next name begins. */
function propertiesOf(props: string) {
    return Object.fromEntries(
        props
            .split(/,(?=(?:lang|app_name|appDownloadUrl)=)/)
            .filter(pair => pair.includes('='))
            .map(pair => [pair.slice(0, pair.indexOf('=')), escapeString(pair.slice(pair.indexOf('=') + 1))])
    );
}

/** Makes a link that invites into the organization: as text for `format` "url", else drawn as a QR picture. */
export async function invite(
    platform: Platform,
    request: FastifyRequest<{ Params: Record<string, string>; Querystring: Record<string, unknown> }>
) {
    const { client_id, avatar } = platform.user(request);
    const { org_code, names } = platform.asMember(request, request.params.org);
    const { format, inviter, props } = request.query;
    const id = randomUUID();
    const link = `${request.protocol}://${request.host}/www/share/#/ORG?id=${id}&from=${client_id}`;

    platform.invitations.set(id, {
        org_code,
        client_id,
        props: {
            ...propertiesOf(text(props)),
            name: names.name,
            inviter: escapeString(text(inviter)),
            userAvatar: avatar
        }
    });

    return format === 'url' ? { content: escapeString(link) } : toBuffer(link, { width: 480, margin: 1 });
}
