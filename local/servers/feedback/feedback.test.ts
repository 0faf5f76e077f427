/*
 * Checks that a feedback stays with its writer, that the operator's answer reaches her, and which
 * reports are turned down. Each call of as builds new servers, so no row of the report table sees
 * what another one left behind.
 */
import { expect, test } from 'vitest';

import { buildServers } from '../main';
import { client } from '../testClient';

const as = (name: string, base: string) => {
    const { app } = buildServers({ dist: '.' });

    return { app, call: client(app, base, { 'x-qv-token': `token-${name}` }) };
};

test('a feedback is kept for its writer alone, and the operator can answer it', async () => {
    const { app, call } = as('anna', '/feedback-server/v1/external/feedbacks');
    const feedback = {
        type: '产品建议',
        category_id: 200,
        category_name: '界面',
        content: '字太小',
        urls: 'avatar-anna'
    };

    // Category 100 exists, but under another type; "产品建议" has 200 to 202.
    expect(await call('POST', '/', { ...feedback, category_id: 100 })).toMatchObject({ message: '反馈分类不存在' });
    expect(await call('POST', '/', { ...feedback, urls: 'none' })).toMatchObject({ message: '图片不存在' });
    // The two refused posts stored nothing, so this one gets the id 1 that is used below.
    expect(await call('POST', '/', feedback)).toMatchObject({ status: 0 });

    await client(app, '/control')('POST', '/feedbacks/1', { content: '已改大' });
    expect(await call('GET', '/1')).toMatchObject({
        result: { feedback: { ext: { category_name: '界面' } }, follow_list: [{ content: '已改大', urls: '' }] }
    });
    // Ben is signed in on the same servers, so only the ownership can hide the feedback from him.
    const ben = client(app, '/feedback-server/v1/external/feedbacks', { 'x-qv-token': 'token-ben' });

    expect(await ben('GET', '/1')).toMatchObject({ status: 404 });
});

test.each([
    [{}, 0],
    [{ remarks: '' }, 400],
    [{ remarks: '字'.repeat(201) }, 400],
    [{ report_type: 'toString' }, 400],
    [{ delivery_ids: [] }, 400],
    [{ report_source: 'user_avatar' }, 400],
    [{ report_source: 'user_avatar', metadata: { report_user_id: 'u-ben' } }, 0],
    [{ screenshots: ['none'] }, 400]
])('a report with %o is answered with status %i', async (change, status) => {
    // A valid report, of which each row changes a part. The 201 characters are one more than
    // LIMITS.text.
    const report = { report_source: 'message', report_type: 'rumor', remarks: '谣言', delivery_ids: ['message-1'] };

    expect(await as('anna', '/api/reports').call('POST', '/', { ...report, ...change })).toMatchObject({ status });
});
