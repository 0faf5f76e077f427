/*
 * Checks what happens to a configuration between a deployment and the store: overriding from the
 * address's fragment, normalizing in the reducer, storing and restoring, and picking legal pages.
 * The two tables rest on helpers: `override` parses a fragment and changes the object it is given,
 * `normalize` sends a configuration through the reducer. The single tests after them cover
 * identity of the state, the storage limit and the values that an address or a configuration may
 * not bring in.
 */
import { expect, test, vi } from 'vitest';
import { parseURLParams } from '../util/uri';
import { storeConfig } from './actions';
import { restoreConfig } from './cache';
import { getLegalUrls } from './functions';
import { reducer } from './reducer';
import type { Config } from './types';
import { overrideConfig } from './urlOverrides';

/**
 * Values in a fragment are JSON, percent-encoded where an address needs it, so `%5B%22chat%22%5D`
 * arrives as a list with the text `chat`. `overrideConfig` works in place, which is why the object
 * passed in is handed back for comparing.
 */
const override = (config: Config, fragment: string) => {
    overrideConfig(config, parseURLParams(new URL(`https://meet.example/room#${fragment}`)));

    return config;
};

// Each row holds a fragment, the configuration before it and the one expected after it. Values of
// a wrong type are dropped, lists are replaced whole, and records are merged: `p2p.enabled=false`
// leaves `x: 1` beside it alone. With `hosts` alone `hosts.domain` stays `home`; once the
// deployment also has a `websocket`, it becomes `elsewhere`.
test.each<[string, Config, Config]>([
    ['config.startWithAudioMuted=true', {}, { startWithAudioMuted: true }],
    [
        'config.analytics.disabled=true&config.analytics.key=1',
        { analytics: { a: 1 } },
        { analytics: { a: 1, disabled: true } }
    ],
    ['config.toolbarButtons=%5B%22chat%22%5D', { toolbarButtons: ['a', 'b'] }, { toolbarButtons: ['chat'] }],
    ['config.p2p=5&config.p2p.enabled=false', {}, {}],
    ['config.p2p.enabled=false', { p2p: { enabled: true, x: 1 } }, { p2p: { enabled: false, x: 1 } }],
    [
        'config.defaultLocalDisplayName=5&config.notifications=5&config.toolbarButtons=5&config.disabledSounds=5' +
            '&config.speakerStatsOrder=%5B5%5D&config.subject=%7B%7D&config.hosts=null&config.startLastN=%22x%22',
        {},
        {}
    ],
    [
        'config.speakerStats=%7B%22order%22%3A5%2C%22disabled%22%3Atrue%7D',
        { speakerStats: { order: ['name'] } },
        { speakerStats: { disabled: true, order: ['name'] } }
    ],
    ['config.hosts.domain=%22elsewhere%22', { hosts: { domain: 'home' } }, { hosts: { domain: 'home' } }],
    [
        'config.hosts.domain=%22elsewhere%22',
        { hosts: { domain: 'home' }, websocket: 'wss://home' },
        { hosts: { domain: 'elsewhere' }, websocket: 'wss://home' }
    ],
    ['userInfo.displayName=%22x%22&config.brandingDataUrl=%22x%22&interfaceConfig.TOOLBAR_TIMEOUT=1', {}, {}]
])('the fragment %s overrides', (fragment, config, expected) => {
    // Whatever is logged with `console.info` is swallowed, so that the rows don't fill the test's
    // output.
    vi.spyOn(console, 'info').mockImplementation(() => undefined);
    expect(override(config, fragment)).toEqual(expected);
});

/**
 * Starts from an empty state, so nothing from an earlier configuration can mix into the result.
 */
const normalize = (config: Config) => reducer({}, { type: 'SET_CONFIG', config });

// Each row holds a title, the configuration that is set and just the keys to compare. Which side
// wins depends on the switch: `prejoinConfig.enabled: true` outlasts the older
// `prejoinPageEnabled: false`, but the older `transcribingEnabled: false` turns
// `transcription.enabled: true` off and leaves `preferredLanguage` as it was.
test.each<[string, Config, Config]>([
    [
        'gaps are filled',
        {},
        {
            defaultLocalDisplayName: 'me',
            defaultRemoteDisplayName: 'Fellow Virelster',
            defaultLogoUrl: 'images/watermark.svg',
            deeplinking: { desktop: {}, hideLogo: false, disabled: false, android: {}, ios: {} },
            disabledSounds: [],
            toolbarConfig: {},
            prejoinConfig: {},
            speakerStats: {}
        }
    ],
    [
        'older switches fill newer ones',
        {
            enableWelcomePage: false,
            prejoinPageEnabled: false,
            speakerStatsOrder: ['name'],
            hideLobbyButton: true
        },
        {
            welcomePage: { disabled: true },
            prejoinConfig: { enabled: false },
            speakerStats: { order: ['name'] },
            securityUi: { hideLobbyButton: true }
        }
    ],
    [
        'newer switches win',
        {
            prejoinPageEnabled: false,
            prejoinConfig: { enabled: true },
            autoKnockLobby: true,
            lobby: { autoKnock: false }
        },
        { prejoinConfig: { enabled: true }, lobby: { autoKnock: false } }
    ],
    [
        'these older ones win',
        {
            transcribingEnabled: false,
            transcription: { enabled: true, preferredLanguage: 'de' },
            liveStreamingEnabled: true,
            liveStreaming: { enabled: false }
        },
        { transcription: { enabled: false, preferredLanguage: 'de' }, liveStreaming: { enabled: true } }
    ],
    [
        'the newest group of sounds comes first',
        {
            disableJoinLeaveSounds: true,
            disableIncomingMessageSound: true,
            disabledSounds: ['X']
        },
        { disabledSounds: ['INCOMING_MSG_SOUND', 'PARTICIPANT_LEFT_SOUND', 'PARTICIPANT_JOINED_SOUND', 'X'] }
    ],
    [
        'recording moves and the others go',
        {
            hideRecordingLabel: true,
            hideConferenceTimer: true,
            conferenceInfo: { alwaysVisible: ['recording', 'subject'], autoHide: ['conference-timer', 'x'] }
        },
        { conferenceInfo: { alwaysVisible: ['subject'], autoHide: ['x', 'recording'] } }
    ],
    [
        'stereo wants sound as it is',
        { stereo: true },
        {
            audioQuality: { stereo: true, opusMaxAverageBitrate: undefined },
            disableAP: true,
            enableNoisyMicDetection: false
        }
    ],
    [
        'a profile that is off has no button',
        { disableProfile: true, toolbarButtons: ['chat', 'profile'] },
        {
            toolbarButtons: ['chat']
        }
    ],
    [
        'services of others go when they are forbidden',
        {
            disableThirdPartyRequests: true,
            analytics: { googleAnalyticsTrackingId: 'x', rtcstatsEnabled: true }
        },
        { analytics: { rtcstatsEnabled: true } }
    ]
])('%s', (_, config, expected) => {
    const state = normalize(config);

    // Goes key by key instead of comparing the whole state, because normalizing also fills gaps
    // that a row doesn't list. The second argument of `expect` puts the key into the failure
    // message.
    for (const [key, value] of Object.entries(expected)) {
        expect(state[key as keyof Config], key).toEqual(value);
    }
});

test('an equal configuration keeps the state', () => {
    const state = normalize({ p2p: { enabled: true } });

    // `toBe` asks for the very same object, not an equal one: code that compares states by
    // identity then sees no change.
    expect(reducer(state, { type: 'SET_CONFIG', config: { p2p: { enabled: true } } })).toBe(state);
});

test('a configuration that would make the storage unreadable is not stored', () => {
    const address = 'https://meet.example/';
    // Calls the thunk by hand, with mocks in place of `dispatch` and `getState`, and passes on its
    // answer whether storing worked.
    const store = (subject: string) => storeConfig(address, { subject })(vi.fn(), vi.fn());

    vi.spyOn(console, 'warn').mockReturnValue();
    // One letter fits; 3,000,000 are above the limit of 500,000, so the second call answers
    // `false`.
    expect([store('x'), store('x'.repeat(3_000_000))]).toEqual([true, false]);
    // The refused configuration neither replaces nor removes the one stored before it under the
    // same address.
    expect(restoreConfig(address)).toEqual({ subject: 'x' });
});

// Tries each key on a configuration that has only `salesforceUrl`, so both replacing a value and
// adding a new one are covered.
test("a meeting's address can't name a service that gets the user's token, nor play the recorder", () => {
    const config: Config = { salesforceUrl: 'https://crm.test' };
    const services: (keyof Config)[] = [
        'dialOutRegionUrl',
        'inviteServiceCallFlowsUrl',
        'inviteServiceUrl',
        'peopleSearchUrl',
        'salesforceUrl',
        'sipInviteUrl',
        'webhookProxyUrl'
    ];
    const wanted = [...services, 'iAmRecorder'].map(key => `config.${key}="https://elsewhere.test"`);

    // `salesforceUrl` keeps the deployment's own value, and the keys that were absent stay absent.
    expect(override(config, wanted.join('&'))).toEqual({ salesforceUrl: 'https://crm.test' });
});

// An `intent:` address makes a phone open an app instead of a page, so `privacy` has to fall back
// to the default, whose scheme is `https:`. The address for `terms` is a web page and comes back
// unchanged.
test('of the pages that a configuration names only those of the web are opened', () => {
    const legalUrls = { privacy: 'intent://settings#Intent;end', terms: 'https://meet.example/terms' };
    const { privacy, terms } = getLegalUrls({ 'features/base/config': { legalUrls } } as any);

    expect([new URL(privacy).protocol, terms]).toEqual(['https:', legalUrls.terms]);
});
