/*
 * Checks that the administrators' screen doesn't hold on to an outdated list when somebody is
 * added. The host's picker returns a person who was listed at first and is gone from the
 * platform's list afterwards.
 */
import { render } from 'preact';
import { act } from 'preact/test-utils';
import { expect, onTestFinished, test, vi } from 'vitest';

import { playHost, settled, usable } from '../foundation/bridge/testHost';
import { api } from './api';
import type { OrgAdmin } from './records';
import { Administrators } from './screens/Administrators';

const chen = { id: 'c', user_id: 'u-chen', name: 'Chen', username: '138', avatar: '', mobile: '' };

test('somebody whom a colleague has removed meanwhile can be added again', async () => {
    Element.prototype.scrollIntoView = () => undefined;
    // The picker answers only after a pause, as a user would, so the list can change before the
    // choice arrives.
    const host = playHost({ Quorvane_Contact: { getContacts: () => settled().then(() => [chen]) } });
    const add = vi.spyOn(api, 'addAdministrator').mockResolvedValue(null);

    onTestFinished(() => {
        render(null, document.body);
        host.restore();
        vi.restoreAllMocks();
    });
    // The first request lists Chen and later ones nobody, as if a colleague had removed him in
    // between.
    vi.spyOn(api, 'getAdministratorList')
        .mockResolvedValueOnce([chen as OrgAdmin])
        .mockResolvedValue([]);
    act(() => render(<Administrators params={{ orgcode: 'o' }} />, document.body));
    await act(settled);
    await usable();
    host.run('pageHooks.addAdministrator(true)');
    await act(settled);
    await act(settled);
    expect(add).toHaveBeenCalledWith('o', ['u-chen']);
});
