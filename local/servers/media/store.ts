import { randomUUID } from 'node:crypto';

import type { Person } from '../people';
import { appIcon, appScreen } from './appPictures';
import { portrait, screenshot } from './portrait';
import { scene } from './scene';

export interface Picture {
    type: string;
    bytes: Buffer;
}

const LIMIT = 500;

/** What is drawn from the rest of an id that begins with its name. */
const DRAWN: Record<string, (subject: string) => string> = {
    avatar: portrait,
    screen: screenshot,
    scene,
    icon: appIcon,
    app: appScreen
};

/** Uploaded pictures by media id. Ids such as "avatar-anna" or "scene-1200x800-3" always have one. */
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
        const [, kind, subject] = /^(avatar|screen|icon|app|scene(?=-\d+x\d+-\d+$))-(.+)$/.exec(id) ?? [];

        if (!kind) {
            return this.pictures.get(id);
        }
        const name = this.people.find(person => person.avatar === id)?.name ?? subject;

        return { type: 'image/svg+xml', bytes: Buffer.from(DRAWN[kind](name)) };
    }
}
