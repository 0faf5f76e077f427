import { expect, test } from 'vitest';

import { signatureOf } from './client';

test.each([
    ['topics/?type=hot', '', '3c1c63b2f5dad180b29d21f8d8655881810441e746c76a6989e1ef199d2a917e'],
    ['topics/1/replies', '{"content":"你好"}', '74f8b30ea7805581e3232bee93b07a66554b54576a30ef5e0530387aaf4582fb']
])('%s with the body %j is signed', (path, body, expected) => {
    expect(signatureOf(path, body)).toBe(expected);
});
