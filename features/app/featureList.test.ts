/*
 * Guards the relative order of the features whose place matters, by comparing the real list with a
 * fixed sequence of names.
 */
import { expect, test } from 'vitest';

import { features } from './featureList';

/** Features whose place in the chain of middleware is behaviour. Others stand anywhere. */
const ORDER = [
    'dynamic-branding',
    'gifs',
    'mobile/audio-mode',
    'mobile/background',
    'mobile/external-api',
    'mobile/full-screen',
    'mobile/permissions',
    'mobile/external-api:callbacks',
    'shared-video',
    'whiteboard',
    'analytics',
    'authentication',
    'av-moderation',
    'base/conference',
    'base/config',
    'base/known-domains',
    'base/lastn',
    'base/lib-virel-meet',
    'base/logging',
    'base/media',
    'base/net-info',
    'base/participants',
    'base/responsive-ui',
    'base/storage',
    'base/settings',
    'testing',
    'base/tracks',
    'base/tracks:phone',
    'breakout-rooms',
    'calendar-sync',
    'chat',
    'conference',
    'connection-indicator',
    'display-name',
    'e2ee',
    'etherpad',
    'filmstrip',
    'follow-me',
    'large-video',
    'lobby',
    'notifications',
    'room-lock',
    'polls',
    'reactions',
    'recent-list',
    'recording',
    'rtcstats',
    'subtitles',
    'transcribing',
    'video-layout',
    'video-layout:phone',
    'video-quality',
    'videosipgw',
    'visitors',
    'app'
];

test('actions pass the features in their order', () => {
    // Names outside `ORDER` are dropped first, so 'invite' could move from behind 'follow-me' to
    // the end of the list and the test would still pass.
    const names = features.map(({ name }) => name).filter(name => ORDER.includes(name));

    // Whole arrays are compared, so a name that is missing, doubled or misspelt in the list fails
    // here just like one that has moved.
    expect(names).toEqual(ORDER);
});
