/*
 * Checks that text which one user types into a document is what another user's phone then loads
 * from the same servers.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';

import { type Surroundings, startSurroundings } from './browser';

let surroundings: Surroundings;

beforeAll(async () => {
    surroundings = await startSurroundings();
});
afterAll(() => surroundings?.close());

test('a document that one person changes is read by the next', async () => {
    const open = async (user: string) => {
        const phone = await surroundings.openPage();

        await phone.goto(`${surroundings.url}?user=${user}`);
        await phone.getByRole('button', { name: 'Preview' }).click();

        // The document sits in an iframe inside the app's own iframe.
        return phone.frameLocator('section:not([hidden]) > iframe').frameLocator('iframe');
    };
    const editor = await open('anna');

    await expect.poll(() => editor.getByRole('textbox').inputValue()).toContain('新员工培训');
    await editor.getByRole('textbox').fill('会议室 & <b>搬迁</b>');
    // The second phone must not open before the text is saved, or it could load the old one.
    await editor.getByText('已保存').waitFor();

    const other = await open('ben');

    await expect.poll(() => other.getByRole('textbox').inputValue()).toBe('会议室 & <b>搬迁</b>');
});
