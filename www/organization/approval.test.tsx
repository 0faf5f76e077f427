import { render } from 'preact';
import { act } from 'preact/test-utils';
import { expect, onTestFinished, test, vi } from 'vitest';

import { playHost, settled, usable } from '../foundation/bridge/testHost';
import { HttpError } from '../foundation/http';
import { Refusal, Status } from '../foundation/kit';
import { api } from './api';
import { Approval } from './screens/Approval';

test.each([
    ['whose answer got lost', new HttpError('network'), 'Joined'],
    ['that never arrived', new HttpError('timeout'), 'Error, please try again!'],
    ['that came after another one', new Refusal(Status.APPROVALED), 'The application has been processed']
])('a decision %s is told as it is', async (_, failure, told) => {
    const host = playHost();
    const isMade = told !== 'Error, please try again!';

    onTestFinished(() => {
        render(null, document.body);
        host.restore();
        vi.restoreAllMocks();
    });
    vi.spyOn(api, 'decide').mockRejectedValue(failure);
    vi.spyOn(api, 'approvalPetitions').mockImplementation(async (_code, status) =>
        status.includes('APPROVED') === (isMade && vi.mocked(api.decide).mock.calls.length > 0)
            ? [{ id: 'a', org_code: 'o', status, addresser: { name: 'Nia', phone: '138', avatar: '' } } as never]
            : []
    );
    act(() => render(<Approval params={{ orgcode: 'o' }} />, document.body));
    await act(settled);
    document.querySelector<HTMLElement>('.tick')!.click();
    await usable();
    document.querySelector<HTMLElement>('.bottom-buttons button')!.click();
    await act(settled);
    [...document.querySelectorAll<HTMLElement>('.modal button')].pop()!.click();
    await act(settled);
    expect(document.body.textContent).toContain(told);
});
