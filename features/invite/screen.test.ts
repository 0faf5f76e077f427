/*
 * Adds a typed number to an invitation in the rendered app and watches the focus: it stays in the
 * search field while people are chosen and leaves it after sending.
 */
import { expect, test, vi } from 'vitest';

import { SERVER, startClient } from '../app/testing/startClient';

test('the keyboard makes room for what is told of an invitation', async () => {
    const client = await startClient({ props: { url: `${SERVER}Weekly` } });

    await client.press('lonelyMeetingExperience.button');
    const field = (await client.appears('invite.search')) as HTMLInputElement;

    field.focus();
    // React overrides the value setter on the element itself. Calling the prototype's setter makes
    // the input event count as a change.
    Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, 'value')!.set!.call(field, '5555');
    field.dispatchEvent(new Event('input', { bubbles: true }));
    const found = await vi.waitFor(
        () =>
            [...document.querySelectorAll('div')].findLast(each => each.textContent === '5555') ??
            expect.fail('Nobody found')
    );

    found.click();
    await client.appears('invite.selected.5555');
    expect(document.activeElement).toBe(field);
    await client.press('inviteDialog.send');
    await vi.waitFor(() => expect(document.activeElement).not.toBe(field));
});
