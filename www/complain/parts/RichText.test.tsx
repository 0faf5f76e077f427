/*
 * Renders `RichText` against a played host, once with the real purifier and once with one that
 * rejects. Both tests wait for the text to appear, because the component fills its box only after
 * an asynchronous import.
 */
import { render } from 'preact';
import { afterEach, expect, test, vi } from 'vitest';

import { playHost, settled } from '../../foundation/bridge/testHost';
import { RichText } from './RichText';

const host = playHost();

afterEach(() => host.restore());

test('an answer keeps its looks, runs nothing, and opens its links elsewhere', async () => {
    const run = vi.fn();

    // Inline handlers and scripts look names up on `window`, so markup that still ran would reach
    // this mock.
    Object.assign(window, { run });
    document.body.innerHTML = '<div id="app"></div>';
    const box = document.getElementById('app')!;

    render(
        <RichText
            markup={`<p style="color: red">Hi <b>you</b></p><script>run()</script><img src=x onerror="run()">
                <form action="/"><input></form><a href="javascript:run()">bad</a><a href="https://a.example/x">good</a>
                <map name="m"><area href="https://a.example/area" title="part"></map>`}
        />,
        box
    );
    await vi.waitFor(() => expect(box.querySelector('b')?.textContent).toBe('you'));
    expect(box.querySelector('p')?.style.color).toBe('red');
    expect(box.querySelector('script, form, input, [onerror], [href^=javascript]')).toBeNull();

    // The link "bad" is tapped as well. It has lost its address, fails the component's check for
    // http or https and so adds no call below.
    for (const link of box.querySelectorAll<HTMLElement>('a, area')) {
        link.click();
    }
    await settled();
    expect(host.calls.map(({ action, args }) => [action, (args[0] as { url: string }).url])).toEqual([
        ['openWebView', 'https://a.example/x'],
        ['openWebView', 'https://a.example/area']
    ]);
    expect(run).not.toHaveBeenCalled();
});

test('an answer that nothing can clean is told in its bare words', async () => {
    // `doMock` is not hoisted; it acts on the next dynamic import, which `clean` makes on each
    // call. The test above therefore still gets the real purifier.
    vi.doMock('dompurify', () => ({ default: { sanitize: () => Promise.reject(new Error('broken')) } }));
    document.body.innerHTML = '<div id="app"></div>';
    const box = document.getElementById('app')!;

    render(<RichText markup='<p>Hi <b>you</b></p><img src=x onerror="run()">' />, box);
    await vi.waitFor(() => expect(box.textContent).toBe('Hi you'));
    // The fallback appends a string, which becomes a text node, so no element can arise from it.
    expect(box.querySelector('b, img')).toBeNull();
    vi.doUnmock('dompurify');
});
