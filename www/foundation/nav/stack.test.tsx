/*
 * Drives the stack of screens through the page's real address and history, with a played host that
 * records its calls. Test screens log when they come to the front and leave it, and each check
 * takes the log and empties it. The browser makes a step back later than it is asked for, so the
 * tests wait before they look at its outcome. History and address outlive a test, so each one sets
 * the address it starts from.
 */
import { useState } from 'preact/hooks';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { playHost, settled, type TestHost, usable } from '../bridge/testHost';
import { titleBarStyle } from '../host/titleBar';
import { pressBack } from '../page/backKey';
import {
    ask,
    go,
    goBack,
    leaveApp,
    type ScreenProps,
    startStack,
    useBackKey,
    useLayer,
    useShown,
    useTitleBar
} from '.';

let host: TestHost;
let log: string[];

/** A screen that tells its coming and going. */
const screen = (name: string) => (props: ScreenProps) => {
    useTitleBar({
        title: name,
        right: [
            { title: 'Save', hook: 'pageHooks.save', args: ['</script>'], onTap: text => log.push(`${name} ${text}`) }
        ]
    });
    // Gives lines such as "+c options ä&=" on the first visit and "+b again 7" on a later one; the
    // filter drops the parts that are missing.
    useShown(({ again, params }) => {
        log.push([`+${name}`, again && 'again', !again && props.options, params.id].filter(Boolean).join(' '));

        return () => log.push(`-${name}`);
    });

    // What is typed here shows later whether a covered screen kept its elements.
    return <input id={`field-${name}`} placeholder={props.params.id} />;
};

const take = () => log.splice(0).join(', ');

beforeEach(() => {
    log = [];
    host = playHost();
    titleBarStyle.resetLeft = true;
    document.body.innerHTML = '<div id="app"></div>';
});
afterEach(() => host.restore());

test('screens come, are covered, return with a result and leave the app in the end', async () => {
    // The address names a screen other than home, so home opens first and "b" is put on it. That
    // is why home comes and goes before "b" shows.
    location.hash = '#b?id=7';
    startStack({
        container: document.getElementById('app')!,
        home: screen('home'),
        routes: { b: screen('b'), c: screen('c') },
        onUnknown: () => log.push('unknown')
    });
    await settled();
    expect(take()).toBe('+home, -home, +b 7');
    // The first screen was covered before the host answered, so its title never shows.
    expect(host.calls.filter(call => call.action === 'title').map(call => call.args)).toEqual([['b']]);

    document.querySelector<HTMLInputElement>('#field-b')!.value = 'typed';
    const answer = ask('c', { id: 'ä&=' }, 'options');

    // The same address as the screen in front changes nothing, so "c" comes once and the answer is
    // still awaited.
    go('c', { id: 'ä&=' });
    expect(take()).toBe('-b, +c options ä&=');
    // The leaving page loses the class when the slide starts, not when it ends.
    expect(document.querySelectorAll('.current')).toHaveLength(1);
    await settled();
    expect(host.calls.slice(-5).map(call => `${call.action} ${JSON.stringify(call.args)}`)).toEqual([
        'clearLeftButton []',
        'clearRightButtons []',
        'visibleLeftButton [{"showBack":true,"showClose":false}]',
        'title ["c"]',
        'rightButtons [[{"icon":"-1","title":"Save","action":"js","value":"pageHooks.save(\\"</script>\\")","disable":false}]]'
    ]);
    await usable();
    host.run('pageHooks.save("</script>")');
    expect(take()).toBe('c </script>');

    goBack('saved');
    await settled();
    expect(take()).toBe('-c, +b again 7');
    expect(await answer).toBe('saved');
    expect(document.querySelector<HTMLInputElement>('#field-b')!.value).toBe('typed');

    // A plain link to the screen below goes back to it as well.
    location.hash = '#c';
    // This entry carries no number until the stack gives it one. The next link adds another entry,
    // so going back to "b" takes two steps: over the link's own entry and that of "c".
    await settled();
    location.hash = '#b?id=7';
    await settled();
    expect(take()).toBe('-b, +c, -c, +b again 7');

    // A link to nowhere leaves everything as it is.
    for (const name of ['constructor', 'views/none.html']) {
        // "constructor" is a property that every plain object inherits, and must not pass for a
        // route. `go` refuses it before the history grows, while the changed hash has already made
        // an entry that is stepped back over; each of them reports once.
        go(name);
        location.hash = `#${name}`;
        await settled();
        expect([take(), location.hash]).toEqual(['unknown, unknown', '#b?id=7']);
    }

    // What comes while a step back is under way waits for its end.
    go('c');
    take();
    go('b?id=7');
    // Held back until the step is done, this call then finds "b" in front and does nothing.
    go('b?id=7');
    await settled();
    expect(take()).toBe('-c, +b again 7');
    goBack();
    // Waits for home to be uncovered and then opens "c" on it, so home comes and goes once more.
    go('c');
    await settled();
    expect(take()).toBe('-b, +home again, -home, +c');
    const tapped = ask('b');

    take();
    goBack('first tap');
    // Ignored while the first step is under way: "c" stays open and the answer remains "first
    // tap".
    goBack('second tap');
    await settled();
    expect([take(), await tapped]).toEqual(['-b, +c again', 'first tap']);
    go('');
    await settled();
    go('b?id=7');
    take();

    goBack();
    await settled();
    expect(take()).toBe('-b, +home again');
    goBack();
    // The exit comes only after a wait, so the last call right after the press is still another
    // one.
    expect(host.calls.pop()?.action).not.toBe('exit');
    await settled();
    expect(host.calls.pop()?.action).toBe('exit');
});

test('after a restart a screen has its options, and one that was to answer closes', async () => {
    const start = () => {
        document.body.innerHTML = '<div id="app"></div>';

        return startStack({
            container: document.getElementById('app')!,
            routes: { a: screen('a'), b: screen('b'), c: screen('c') }
        });
    };

    location.hash = '#a';
    start();
    await settled();
    go('b', {}, 'kept');
    ask('c');
    take();
    // The stack starts empty while the history still stands at "c", which was asked for. Its asker
    // is gone, so the stack steps back to "b" and opens that with the options kept in its entry.
    // The old screens are dropped without a "-" in the log.
    expect(start()).toBe(true);
    await settled();
    expect([take(), location.hash]).toEqual(['+b kept', '#b']);
});

test('a screen that a senseless answer breaks can be tried again', async () => {
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    let answer: { name: string } | undefined;

    location.hash = '';
    startStack({
        container: document.getElementById('app')!,
        // Throws while there is no answer, which brings up the `failed` screen; its button draws
        // this one anew.
        home: () => <p>{answer!.name}</p>,
        routes: {},
        failed: ({ onRetry }) => (
            <button type='button' onClick={onRetry}>
                Again
            </button>
        )
    });
    await settled();
    answer = { name: 'Anna' };
    document.querySelector('button')!.click();
    await settled();
    expect(document.getElementById('app')!.textContent).toBe('Anna');
});

const Plain = () => null;

function WithWayOut() {
    useBackKey(leaveApp);

    return null;
}

// The second home takes the back key itself, and the guard has to hold for its own handler too.
test.each([Plain, WithWayOut])('the second press on a back arrow does not leave the app: %o', async home => {
    location.hash = '';
    startStack({ container: document.getElementById('app')!, home, routes: { a: screen('a') } });
    go('a');
    await settled();
    pressBack();
    await new Promise<void>(resolve => {
        const pressAgain = () => {
            pressBack();
            resolve();
        };

        // Added after the stack's own listener, so it runs when home is already in front but still
        // sliding in: just when a second press must be swallowed.
        window.addEventListener('popstate', pressAgain, { once: true });
    });
    await settled();
    expect(host.calls.some(({ action }) => action === 'exit')).toBe(false);
    // Once the slide is over, a press on the first screen counts again and leaves the app.
    await expect.poll(() => document.querySelector('.leaving-back')).toBeNull();
    pressBack();
    await settled();
    expect(host.calls.pop()?.action).toBe('exit');
});

let closeLayer: () => void;

function Layer() {
    useLayer(closeLayer);

    return null;
}

function WithLayer() {
    const [isOpen, setOpen] = useState(true);

    // Lets the test close the layer from outside, with or without a tap before it.
    closeLayer = () => setOpen(false);

    return isOpen ? <Layer /> : null;
}

test.each([
    ['the back key', undefined, false],
    ['a tap', 'click', true],
    ['the focus that a field gets before its tap is over', 'mousedown', true]
])(
    'when %s closes a layer, a second tap is kept from the page beneath if there can be one',
    async (_, event, isKept) => {
        location.hash = '';
        startStack({ container: document.getElementById('app')!, home: WithLayer, routes: {} });
        await usable();
        // Opening the layer lays a shield as well. It has to be gone by now, or the check at the
        // end would find that one.
        expect(document.querySelector('.tap-shield')).toBeNull();
        if (event) {
            // The event makes the closing count as part of a tap; without it the layer goes as
            // with the back key, and no shield is laid.
            document.body.dispatchEvent(new MouseEvent(event, { bubbles: true }));
        }
        closeLayer();
        await settled();
        expect(document.querySelector('.tap-shield') !== null).toBe(isKept);
    }
);
