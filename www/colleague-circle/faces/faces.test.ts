import { expect, test } from 'vitest';

import { codesOf } from './codes';
import { faceParts, transformTag, withoutLast } from './text';

/** Faces by the names of their pictures, in angle brackets. */
const shown = (text: string) =>
    faceParts(text)
        .map(part => (typeof part === 'string' ? part : `‹${part.picture}›`))
        .join('');

test.each([
    ['[/Smile][/微笑]!', '‹emo1_01›‹emo1_01›!'],
    ['[/爱您][/愛您]', '‹emo5_08›‹emo5_08›'],
    ['[/Scream]', '‹emo2_16›'],
    ['[/Nobody] [/] [x]', '[/Nobody] [/] [x]'],
    ['[/ab[/Smile]', '[/ab[/Smile]'],
    ['[/\nSmile]', '[/\nSmile]'],
    ['<i>a</i> &lt;b&gt;[/OK]', '<i>a</i> <b>‹emo5_10›'],
    // More marks on a letter would freeze the page.
    [`a${'&#769;'.repeat(20)}`, `a${'\u0301'.repeat(12)}`],
    ['', '']
])('%j shows %j', (text, expected) => {
    expect(shown(text)).toBe(expected);
});

test.each(['[/a', '[/a]', '[/Smile]'])('a long text of %j is read at once, and drawn in few parts', face => {
    const text = face.repeat(50_000);

    expect(faceParts(text).length).toBeLessThan(2000);
    expect(
        faceParts(text)
            .map(part => (typeof part === 'string' ? part : part.code))
            .join('')
    ).toBe(text);
});

test('a digest that holds the markup of a face shows the face, and no other markup', () => {
    const digest =
        '&lt;img src=&quot;../images/face/emo1_01.png&quot; class=&quot;face-img&quot; /&gt;&amp;&lt;img&gt;';

    expect(shown(transformTag(digest))).toBe('‹emo1_01›&<img>');
});

test.each([
    ['Hi [/Smile]', 'Hi '],
    ['[/Smile]a', '[/Smile]'],
    ['[a]', '[a'],
    ['[/OK]\nab', '[/OK]\na'],
    ['a👍', 'a'],
    ['', '']
])('the delete key leaves of %j: %j', (text, expected) => {
    expect(withoutLast(text)).toBe(expected);
});

test('each language has a code for every face', () => {
    for (const language of ['en', 'zh-CN', 'zh-rTW'] as const) {
        const parts = codesOf(language).map(page => faceParts(page.join('')));

        expect(parts.map(page => page.filter(part => typeof part !== 'string').length)).toEqual([20, 20, 20, 20, 20]);
    }
});
