import { expect, test } from 'vitest';

import { editorConfig } from './config';

const open = (file_type: string, file_name = '计划 & "Plan".docx') =>
    editorConfig(
        { user_id: 'u-1', nickname: '安娜' },
        { file_id: 'f', file_name, file_type, file_download_url: 'http://x/f' },
        'http://office.example/'
    );

test.each([
    ['csv', 'spreadsheet'],
    ['pdf', 'text'],
    ['odp', 'presentation'],
    ['DOCX', undefined],
    ['zip', undefined]
])('a %s file opens as %s', (type, kind) => {
    expect(open(type)?.documentType).toBe(kind);
});

test('the editor hands the saved file back under its whole name', () => {
    const { document, editorConfig } = open('docx')!;
    const callback = new URL(editorConfig.callbackUrl);

    expect(document).toMatchObject({ key: 'f', permissions: { edit: true }, url: 'http://x/f' });
    expect(callback.origin + callback.pathname).toBe('http://office.example/v1/only-office-callback/quorvane');
    expect(Object.assign({}, ...[...callback.searchParams].map(([name, value]) => ({ [name]: value })))).toEqual({
        user_id: 'u-1',
        username: '安娜',
        name: '计划 & "Plan".docx'
    });
});
