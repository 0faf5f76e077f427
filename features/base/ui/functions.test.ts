/*
 * Checks the text helpers by tables of input and expected result: bold markup, links shown with
 * ASCII hosts, and texts cut at their links.
 */
import { isValidElement, type ReactElement } from 'react';
import { expect, test } from 'vitest';

import { formatURLText, renderHTML, splitAtLinks } from './functions';

/**
 * Bold elements become their text between asterisks, so that rows compare as plain strings.
 */
const draw = (runs: unknown) =>
    (runs as unknown[]).map(run =>
        isValidElement(run) ? `*${(run as ReactElement<{ children: string }>).props.children}*` : run
    );

// A bold run ends at the first closing tag, so a second opening tag inside it stays text; empty
// pieces are dropped.
test.each([
    ['one  <b>two</b> three', ['one ', '*two*', ' three']],
    ['< B >a</ b ><b>c</b>', ['*a*', '*c*']],
    ['a <b>b <b>c</b> d', ['a ', '*b <b>c*', ' d']],
    ['open <b>end', ['open <b>end']],
    ['<i>a</i>', ['<i>a</i>']],
    ['', []]
])('%s is drawn as %j', (text, runs) => {
    expect(draw(renderHTML(text))).toEqual(runs);
});

// After a scheme only the host changes: user name, port and path stay, even a full-width letter in
// the path.
test.each([
    ['', ''],
    ['https://example.org/a?b=c#d', 'https://example.org/a?b=c#d'],
    ['https://аpple.com:8080/a', 'https://xn--pple-43d.com:8080/a'],
    ['https://ｅｘａｍｐｌｅ．ORG/Ａ', 'https://example.org/Ａ'],
    ['http://анна@пример.рф/путь', 'http://анна@xn--e1afmkfd.xn--p1ai/путь'],
    ['аnna@bücher.example', 'xn--nna-5cd@xn--bcher-kva.example']
])('%s shows as %s', (text, shown) => {
    expect(formatURLText(text)).toBe(shown);
});

test.each([
    ['See https://a.test/b, or ask c@d.test.', 'https://a.test/b mailto:c@d.test'],
    ['会议在https://a.test/周会。请看b.test！', 'https://a.test/周会'],
    ['Nothing', '']
])('the links in "%s" are "%s"', (text, links) => {
    const pieces = splitAtLinks(text);

    // Joined again, the pieces must give the whole text, so no character is lost or doubled at a
    // cut.
    expect(pieces.map(piece => (typeof piece === 'string' ? piece : piece.text)).join('')).toBe(text);
    expect(pieces.flatMap(piece => (typeof piece === 'string' ? [] : piece.url)).join(' ')).toBe(links);
});
