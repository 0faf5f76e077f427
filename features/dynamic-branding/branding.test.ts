/*
 * Runs the real store against a faked `fetch` to check how a deployment's branding arrives, fails
 * and gives way to another's. Each test sets up the answers by address, opens a meeting address
 * with a configuration, and waits for the branding state to settle. Texts are checked through the
 * shared i18n instance, which the stores have in common.
 */
import { expect, test, vi } from 'vitest';

import { createStore } from '../app/createStore';
import { setConfig } from '../base/config/actions';
import { setLocationURL } from '../base/connection/actions';
import { i18nInstance } from '../base/i18n/i18next';
import { addLogSink } from '../base/logging/functions';

const GRADIENT = 'linear-gradient(#111, #222)';

/** A deployment's server: what each address answers with. Undefined stands for one that is away. */
function playServer(answers: Record<string, unknown>) {
    // The arrays and records are handed out live: a test may empty `asked`, hold an address back
    // or delete an answer while the client runs.
    const asked: string[] = [];
    const held: Record<string, Promise<unknown>> = {};

    // The request is noted before it is held, so a test can see that it has left while its answer
    // is still pending. Addresses without a promise in `held` go on at once. Strings are sent raw,
    // as an SVG needs, and the rest as JSON.
    vi.stubGlobal('fetch', async (url: string) => {
        asked.push(url);
        await held[url];
        const answer = answers[url];

        return answer === undefined
            ? new Response('{}', { status: 404 })
            : new Response(typeof answer === 'string' ? answer : JSON.stringify(answer));
    });

    return { answers, asked, held };
}

/**
 * The location goes in before the configuration, because SET_CONFIG starts the fetch and the room
 * is read from the location at that moment.
 */
function start() {
    const store = createStore();

    return {
        branding: () => store.getState()['features/dynamic-branding'],
        open(config: object, address = 'https://meet.test/') {
            store.dispatch(setLocationURL(new URL(address)));
            store.dispatch(setConfig(config));
        }
    };
}

test('a deployment dresses the client', async () => {
    const { asked } = playServer({
        'https://brand/?conferenceFqn=acme%2Fstandup': {
            avatarBackgrounds: ['#123456', GRADIENT],
            backgroundImageUrl: { light: 'https://brand/day.png' },
            customIcons: { IconGear: 'https://brand/gear.svg', IconMic: 'https://brand/none.svg' },
            inviteDomain: 'acme.test',
            labels: { en: 'https://brand/en.json' },
            logoImageUrl: 'https://brand/logo.png'
        },
        'https://brand/en.json': { me: 'colleague' },
        'https://brand/gear.svg': '<svg/>'
    });
    const { branding, open } = start();

    // The path /acme/standup becomes `acme%2Fstandup` in the query, which is the address played
    // above.
    open({ brandingDataUrl: 'https://brand/' }, 'https://meet.test/acme/standup');
    // IconMic answers 404 and is left out, while IconGear stays. Icons are stored last, so
    // everything else is in place once they are.
    await vi.waitFor(() => expect(branding().brandedIcons).toEqual({ IconGear: '<svg/>' }));
    expect(branding()).toMatchObject({
        avatarBackgrounds: ['#123456'],
        customizationReady: true,
        inviteDomain: 'acme.test'
    });
    // `toBrandingData` drops fields it doesn't know, and a background image that is no string
    // becomes undefined.
    expect(branding()).not.toHaveProperty('logoImageUrl');
    expect(branding().backgroundImageUrl).toBeUndefined();
    expect(i18nInstance.t('me')).toBe('colleague');
    // The icons come with a second SET_DYNAMIC_BRANDING_DATA that carries the same `labels`
    // object, so the texts aren't fetched again.
    expect(asked.filter(url => url === 'https://brand/en.json')).toHaveLength(1);

    asked.length = 0;
    // The path / has no room, so `brandingDataUrl` gives no address. The reset is dispatched
    // before anything is awaited, hence no `waitFor`.
    open({ brandingDataUrl: 'https://brand/' });
    expect(branding()).toMatchObject({ customizationReady: true, defaultBranding: true, inviteDomain: '' });
    expect(asked).toEqual([]);
    expect(i18nInstance.t('me')).toBe('me');
});

test('a deployment without its texts still dresses the client', async () => {
    const heard = vi.fn();
    const hush = addLogSink(heard);
    const { branding, open } = start();

    playServer({ 'https://brand/': { inviteDomain: 'acme.test', labels: { en: 'https://brand/none.json' } } });
    open({ dynamicBrandingUrl: 'https://brand/' });
    // The failed texts are logged before the branding is stored, so the log needs no wait of its
    // own.
    await vi.waitFor(() => expect(branding().inviteDomain).toBe('acme.test'));
    hush();
    expect(heard).toHaveBeenCalledWith('log', 'features/base/i18n', [
        'Error setting dynamic language bundle',
        expect.any(Error)
    ]);
});

test.each(['https://a/', 'https://a/en.json'])('no deployment wears the look of another, %s late', async late => {
    const server = playServer({
        'https://a/': { inviteDomain: 'a.test', labels: { en: 'https://a/en.json' } },
        'https://a/en.json': { me: 'A' },
        'https://b/': { inviteDomain: 'b.test' }
    });
    const { branding, open } = start();
    let release = () => {};

    server.held[late] = new Promise<void>(resolve => {
        release = resolve;
    });
    open({ dynamicBrandingUrl: 'https://a/' });
    // Waits until the held request is out, be it the record or its texts, so that the second
    // deployment really overtakes it.
    await vi.waitFor(() => expect(server.asked).toContain(late));
    open({ dynamicBrandingUrl: 'https://b/' });
    await vi.waitFor(() => expect(branding().inviteDomain).toBe('b.test'));
    release();
    // A late answer should change nothing, so there is no state to wait for; the pause gives it
    // time to do harm.
    await new Promise(resolve => setTimeout(resolve, 10));
    expect(branding().inviteDomain).toBe('b.test');
    expect(i18nInstance.t('me')).toBe('me');

    // The same address again isn't reset first, so b.test outlives the failure. The new address c
    // is reset before it fails, which leaves an empty domain.
    delete server.answers['https://b/'];
    open({ dynamicBrandingUrl: 'https://b/' });
    await vi.waitFor(() => expect(branding().customizationFailed).toBe(true));
    expect(branding().inviteDomain).toBe('b.test');
    open({ dynamicBrandingUrl: 'https://c/' });
    await vi.waitFor(() => expect(branding()).toMatchObject({ customizationFailed: true, inviteDomain: '' }));
});
