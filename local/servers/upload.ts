/*
 * Recognizes an uploaded picture by its first bytes and gives back its type with the whole
 * content; a wrong form or an unknown beginning ends in a Refusal with status 400.
 */
import type { FastifyRequest } from 'fastify';

import { Refusal } from './answer';
import type { Picture } from './media/store';

const SIGNATURES: [string, RegExp][] = [
    ['image/png', /^\x89PNG/],
    ['image/jpeg', /^\xff\xd8\xff/],
    ['image/gif', /^GIF8/],
    ['image/webp', /^RIFF.{4}WEBP/s]
];

/** The picture in the multipart field "file". What it is called doesn't count, only what it holds. */
export async function readPicture(request: FastifyRequest): Promise<Picture> {
    const part = request.isMultipart() ? await request.file() : undefined;

    if (part?.fieldname !== 'file') {
        throw new Refusal(400, 'Send the picture as a form with the field "file".');
    }
    const bytes = await part.toBuffer();
    // latin1 makes one character of each byte, so \x89 in a pattern meets the byte 0x89. The
    // longest pattern needs 12 of the 16.
    const type = SIGNATURES.find(([, signature]) => signature.test(bytes.toString('latin1', 0, 16)))?.[0];

    if (!type) {
        throw new Refusal(400, 'The file is no picture.');
    }

    return { type, bytes };
}
