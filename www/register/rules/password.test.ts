/*
 * Pins one known result of `encryptPwd` and shows that the name's case doesn't matter.
 */
import { expect, test } from 'vitest';

import { encryptPwd } from './password';

test.each([
    ['Aa12345', 'ABC', 'LTlKxmfIauRDnpZ/kSMwfg=='],
    ['Aa12345', 'abc', 'LTlKxmfIauRDnpZ/kSMwfg==']
])('%s of %s is encrypted', (password, username, text) => expect(encryptPwd(password, username)).toBe(text));
