import { render } from 'preact';
import { act } from 'preact/test-utils';
import { expect, onTestFinished, test, vi } from 'vitest';

import { playHost, settled, usable } from '../foundation/bridge/testHost';
import { api } from './api';
import { AddApplication } from './screens/AddApplication';
import { hostTakesOver } from './signIn';

vi.mock('../foundation/kit/pictures', () => ({
    pickPicture: async () => 'file',
    previewOf: async () => 'data:,',
    upload: async () => 'media'
}));

test('an organization that the host did not enter at once is entered at the next try, and not founded again', async () => {
    const user = { login_token: { access_token: 'T', client_id: 'C' }, login_user: {} };
    const host = playHost({ Quorvane_Auth: { getLoginUserInfo: () => user as never } });
    const create = vi.spyOn(api, 'createOrganizations').mockResolvedValue({ org_code: 'o' });

    onTestFinished(() => {
        render(null, document.body);
        host.restore();
        vi.restoreAllMocks();
    });
    act(() => render(<AddApplication />, document.body));
    await act(settled);
    document.querySelector<HTMLElement>('.new-logo')!.click();
    const field = document.querySelector('input')!;

    field.value = 'Ours';
    field.dispatchEvent(new Event('input', { bubbles: true }));
    await act(async () => void (await usable()));
    for (const _ of ['first', 'next']) {
        host.run('cordovaEvents.createNewOrg()');
        await act(async () => void (await hostTakesOver()));
        await act(settled);
    }
    expect(create).toHaveBeenCalledOnce();
    expect(host.calls.filter(({ action }) => action === 'jumpInOrg')).toHaveLength(2);
});
