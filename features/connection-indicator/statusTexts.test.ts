/*
 * Checks the texts that updateStatusTexts makes, first the choice of the connection key, then the
 * merging of partial records.
 */
import { expect, test } from 'vitest';

import { VirelTrackStreamingStatus } from '../base/lib-virel-meet';
import { NO_STATUS_TEXTS, updateStatusTexts } from './statusTexts';

// 30 and 29.9 lie on both sides of POOR_QUALITY; a missing rating counts as 100, and an inactive
// or interrupted video outweighs even 90.
test.each([
    [30, undefined, 'good'],
    [29.9, undefined, 'nonoptimal'],
    [9.9, undefined, 'poor'],
    [undefined, undefined, 'good'],
    [90, VirelTrackStreamingStatus.INACTIVE, 'inactive'],
    [90, VirelTrackStreamingStatus.INTERRUPTED, 'lost']
])('a quality of %s while the video is %s reads %s', (connectionQuality, status, text) => {
    expect(updateStatusTexts(NO_STATUS_TEXTS, { connectionQuality }, status).connection).toBe(
        `connectionindicator.quality.${text}`
    );
});

test('a record changes only what it tells', () => {
    // Audio names come before video names and doubles fall away, so opus, opus and VP8 become
    // 'opus, VP8'; the null is dropped.
    const first = updateStatusTexts(NO_STATUS_TEXTS, {
        connectionQuality: 5,
        bitrate: { download: 120, upload: 80 },
        codec: { 1: { audio: 'opus' }, 2: { video: 'VP8' }, 3: { audio: 'opus' }, 4: null },
        framerate: { 2: 30 },
        packetLoss: { download: 0 },
        resolution: { 2: { height: 720, width: 1280 } }
    });

    expect(first).toMatchObject({
        codecs: 'opus, VP8',
        connection: 'connectionindicator.quality.poor',
        download: '120',
        lostDownload: '0%',
        lostUpload: 'N/A',
        resolution: '1280x720@30fps'
    });
    // A size without a framerate is not taken over, and the 5 kept from before still reads poor.
    expect(updateStatusTexts(first, { resolution: { 2: { height: 180, width: 320 } } })).toEqual(first);
});
