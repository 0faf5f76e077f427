import { expect, test } from 'vitest';

import { obstacleFor } from './gates';

const user = (role_level: string, user_state: string, current_org_name: string) => ({
    biz: { extension_id: '', role_level, user_state, current_org_name }
});

test.each([
    ['nobody', undefined, '立即登录', '立即登录'],
    ['a user without permission', user('L1', '', 'Org'), '立即申请', '立即申请'],
    ['a user without business', user('L2', '', ''), '立即关联', '立即关联'],
    ['a disabled user', user('L1', 'disabled', ''), '知道了', undefined],
    ['everybody else', user('L2', '', 'Org'), undefined, undefined]
])('%s meets the right obstacle, strict and lenient', (_, who, strict, lenient) => {
    expect(obstacleFor(who, false)?.confirm_text).toBe(strict);
    expect(obstacleFor(who, true)?.confirm_text).toBe(lenient);
});
