import { expect, test } from 'vitest';

import { complaintAbout, maySuit } from './passwords';

test.each([
    ['Secret12', 'Secret12', undefined],
    ['Secret12', 'Secret21', 'noEqual'],
    ['secret12', 'secret12', 'noMatch'],
    ['Secret 12', 'Secret 12', 'notLegal']
])('of "%s" and "%s" is said: %s', (password, again, complaint) => {
    expect(complaintAbout(password, again)).toBe(complaint);
});

test.each([
    ['Aa123', false],
    ['Aa1234', true],
    ['Aa1234密码', false],
    ['Aa1234'.repeat(4), false]
])('"%s" may become a password: %s', (text, may) => expect(maySuit(text)).toBe(may));
