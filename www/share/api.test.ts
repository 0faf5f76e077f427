/*
 * Checks which download links downloadAddress lets through by their scheme.
 */
import { expect, test } from 'vitest';

import { downloadAddress } from './api';

// The undefined case ends in the catch, as its default can't be parsed.
test.each([
    ['https://quorvane.example/get?x=1', true],
    ['market://details?id=com.quorvane', true],
    ['javascript:alert(1)', false],
    ['data:text/html,x', false],
    [undefined, false]
])('the link for the app may lead to %s: %s', (appDownloadUrl, fine) =>
    expect(downloadAddress({ appDownloadUrl })).toBe(fine ? appDownloadUrl : undefined)
);
