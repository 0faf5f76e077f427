/*
 * Checks how acquire judges a purchase whose request failed: it depends on the kind of error and
 * on whether the solution, read again, can still be installed.
 */
import { expect, test, vi } from 'vitest';

import { playHost, settled } from '../foundation/bridge/testHost';
import { HttpError, Refusal } from '../foundation/http';
import { acquire } from './actions';
import { api } from './api';
import type { Solution } from './records';

const solution = { id: 's', bundle_id: 'b', can_install: true } as Solution;

// The columns are the error, can_install when the list is read again, and the result; undefined
// stands for a failure that the user is told of.
test.each([
    ['whose answer is lost is done all the same', new HttpError('network'), false, true],
    ['that a colleague made first is not ours', new Refusal(1, 'No'), false, false],
    ['that is refused is told', new Refusal(1, 'No'), true, undefined]
])('a purchase %s', async (_, failure, can_install, isOurs) => {
    const host = playHost();

    vi.spyOn(api, 'categories').mockResolvedValue([]);
    vi.spyOn(api, 'acquire').mockRejectedValue(failure);
    vi.spyOn(api, 'solutions').mockResolvedValue([{ ...solution, can_install }]);
    expect(await acquire('o', solution)).toBe(isOurs);
    await settled();
    // Only the refusal that leaves the solution installable may open an alert.
    expect(document.querySelectorAll('[role=alertdialog]')).toHaveLength(isOurs === undefined ? 1 : 0);
    host.restore();
});
