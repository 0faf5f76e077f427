import { randomUUID } from 'node:crypto';

import type { Person } from '../people';
import { portrait, screenshot } from './portrait';

export interface Picture {
    type: string;
    bytes: Buffer;
}

const LIMIT = 500;

/** Uploaded pictures by media id. Ids that begin with "avatar-" or "screen-" always have one, drawn from the rest. */
export class MediaStore {
    private readonly pictures = new Map<string, Picture>();

    constructor(private readonly people: Person[]) {}

    add(picture: Picture) {
        const id = randomUUID().replaceAll('-', '');

        this.pictures.set(id, picture);
        if (this.pictures.size > LIMIT) {
            this.pictures.delete(this.pictures.keys().next().value!);
        }

        return id;
    }

    find(id: string): Picture | undefined {
        const [, kind, subject] = /^(avatar|screen)-(.+)$/.exec(id) ?? [];

        if (!kind) {
            return this.pictures.get(id);
        }
        const name = this.people.find(person => person.avatar === id)?.name ?? subject;

        return { type: 'image/svg+xml', bytes: Buffer.from(kind === 'avatar' ? portrait(name) : screenshot(name)) };
    }
}
