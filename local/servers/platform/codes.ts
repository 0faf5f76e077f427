import { randomInt } from 'node:crypto';

import { Refusal } from '../answer';
import type { Context } from '../context';
import { Status } from './status';

const MINUTE = 60_000;
/** Nothing that looks like something else. */
const LETTERS = 'ABCDEFGHJKMNPQRSTUVWXYZ23456789';
const TRIES = 5;
/** People who follow one invitation from one network look at so many pictures at a time. */
const PICTURES = 10;

interface Code {
    code: string;
    until: number;
    tries: number;
    /** Asked for by somebody who has no account yet. */
    signUp: boolean;
}

interface CodeRequest {
    recipient: string;
    addresser: string;
    captcha: string;
    seconds: number;
    signUp: boolean;
}

const picture = (text: string, width: number, height: number) => {
    const step = width / (text.length + 1);
    const letters = [...text].map(
        (letter, at) =>
            `<text x="${step * (at + 1)}" y="${height / 2}" transform="rotate(${randomInt(-18, 19)} ${step * (at + 1)} ${height / 2})">${letter}</text>`
    );

    return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">
<rect width="100%" height="100%" fill="#eef1f5"/>
<path d="M0 ${randomInt(height)}L${width} ${randomInt(height)}M0 ${randomInt(height)}L${width} ${randomInt(height)}" stroke="#9fb0c6"/>
<g fill="#2c4a7c" font-family="monospace" font-weight="bold" font-size="${height * 0.6}" text-anchor="middle" dominant-baseline="central">${letters.join('')}</g>
</svg>`;
};

/** Codes that prove who holds a phone number, and pictures that keep machines from asking for many of them. */
export class SecureCodes {
    private readonly codes = new Map<string, Code>();
    private readonly asked = new Map<string, number[]>();
    private readonly pictures = new Map<string, { text: string; until: number }[]>();

    constructor(private readonly phones: Pick<Context, 'sendText'>) {}

    /** The first code is free, each further one within ten minutes takes a solved picture. */
    send({ recipient, addresser, captcha, seconds, signUp }: CodeRequest) {
        const asked = (this.asked.get(recipient) ?? []).filter(time => time > Date.now() - 10 * MINUTE);

        if (!/^1\d{10}$/.test(recipient)) {
            throw new Refusal(Status.CODE_NOT_SUPPORTED, 'No messages go to this number.');
        }
        if (asked.length >= TRIES) {
            throw new Refusal(Status.CODE_OVER_LIMIT, 'Too many codes were asked for. Please wait ten minutes.');
        }
        if (asked.length && !this.solve(recipient, addresser, captcha)) {
            throw new Refusal(Status.CAPTCHA_REQUIRED, 'Please type the text in the picture.');
        }
        const code = String(randomInt(1_000_000)).padStart(6, '0');

        this.asked.set(recipient, [...asked, Date.now()]);
        this.codes.set(recipient, { code, until: Date.now() + seconds * 1000, tries: 0, signUp });
        this.phones.sendText(`${code} is your Quorvane code. Tell it to nobody.`, recipient);
    }

    /** Each code works once, and not after many wrong ones. */
    use(recipient: string, code: string) {
        const sent = this.codes.get(recipient);

        if (!sent || sent.tries >= TRIES) {
            throw new Refusal(Status.CODE_NOT_FOUND, 'Please ask for a code.');
        }
        if (sent.until < Date.now()) {
            throw new Refusal(Status.CODE_EXPIRED, 'The code has expired.');
        }
        if (sent.code !== code) {
            sent.tries++;
            throw new Refusal(Status.CODE_VERIFY_FAILED, 'The code is wrong.');
        }
        this.codes.delete(recipient);

        return sent;
    }

    draw(recipient: string, addresser: string, { length, seconds, width, height }: Record<string, number>) {
        const text = Array.from({ length }, () => LETTERS[randomInt(LETTERS.length)]).join('');
        const key = `${recipient} ${addresser}`;

        this.pictures.set(key, [
            ...(this.pictures.get(key) ?? []).slice(1 - PICTURES),
            { text, until: Date.now() + seconds * 1000 }
        ]);

        return picture(text, width, height);
    }

    /** One try for each picture: a wrong text costs the oldest. */
    solve(recipient: string, addresser: string, text: string) {
        const drawn = this.pictures.get(`${recipient} ${addresser}`) ?? [];
        const solved = drawn.findIndex(each => each.until > Date.now() && each.text === text.toUpperCase());

        drawn.splice(Math.max(solved, 0), 1);

        return solved >= 0;
    }
}
