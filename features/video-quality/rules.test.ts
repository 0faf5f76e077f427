/*
 * Checks the pure rules behind the requests, without a store or a conference. The three groups
 * follow the path of the data: a height becomes a level by the table, the layout turns levels into
 * ceilings, and ceilings with the preference become constraints. Expected values name only what a
 * case is about.
 */
import { describe, expect, test } from 'vitest';

import { chooseCeilings, type ShownVideos } from './layoutQuality';
import {
    DEFAULT_QUALITY_BY_HEIGHT,
    getReceiverVideoQualityLevel,
    validateMinHeightForQualityLvl
} from './qualityLevels';
import { makeReceiverConstraints } from './receiverConstraints';

describe('a view gets the quality that it can show', () => {
    // Each case pairs a configured table, or null for the built-in one, with view heights and
    // their levels. In the last, 500 replaces 360 for standard and 100 replaces 180 for low, while
    // 720 and 2160 stay. So 499 still gets 180, and 50, below every minimum, falls back to 180
    // too.
    test.each<[object | null, Record<number, number>]>([
        [null, { 0: 180, 359: 180, 360: 360, 719: 360, 720: 720, 2159: 720, 4000: 2160 }],
        [{}, { 300: 180, 720: 720 }],
        [
            { 500: 'standard', 100: 'low' },
            { 50: 180, 100: 180, 499: 180, 500: 360, 1000: 720, 2160: 2160 }
        ]
    ])('by the table %o', (configured, expected) => {
        const table = configured ? validateMinHeightForQualityLvl(configured)! : DEFAULT_QUALITY_BY_HEIGHT;
        const levels = Object.keys(expected).map(height => [
            height,
            getReceiverVideoQualityLevel(Number(height), table)
        ]);

        expect(Object.fromEntries(levels)).toEqual(expected);
    });

    // In turn: a negative minimum, an unknown level name, a key that becomes NaN, and two values
    // that are no objects. One bad entry rejects the whole table.
    test.each([[{ '-1': 'low' }], [{ 300: 'max' }], [{ wide: 'low' }], ['low'], [7]])('not by %o', configured => {
        expect(validateMinHeightForQualityLvl(configured)).toBeUndefined();
    });
});

describe('the layout sets the ceilings', () => {
    // No thumbnail height is given, so the vertical filmstrip gets 180 unless a case sets one.
    const phone: ShownVideos = { isTileView: false, largeVideoHeight: 800, reducedUI: false, visibleCount: 1 };
    const tiles: ShownVideos = { ...phone, isTileView: true, tileHeight: 800 };

    // An undefined third value brings in the default limit of 2. Tiles of 800 pixels reach 720:
    // two of them keep it, three go down to 360, and -1 lifts the limit. The large video rounds up
    // instead, so 800 gives 2160 and 640 gives 720. It also counts as one in full resolution,
    // which is why two large thumbnails beside it make three and drop to 360.
    test.each<[string, ShownVideos, number | undefined, object]>([
        ['two tiles', { ...tiles, visibleCount: 2 }, undefined, { TileView: 720 }],
        ['three tiles', { ...tiles, visibleCount: 3 }, undefined, { TileView: 360 }],
        ['three tiles of a strong deployment', { ...tiles, visibleCount: 3 }, -1, { TileView: 720 }],
        ['tiles of no known size', { ...tiles, tileHeight: undefined }, undefined, { TileView: 360 }],
        ['tiny tiles', { ...tiles, reducedUI: true }, undefined, { TileView: 180 }],
        ['a large video', phone, undefined, { LargeVideo: 2160, VerticalFilmstrip: 180 }],
        ['a small phone', { ...phone, largeVideoHeight: 640 }, undefined, { LargeVideo: 720, VerticalFilmstrip: 180 }],
        [
            'large thumbnails',
            { ...phone, thumbnailHeight: 800 },
            undefined,
            { LargeVideo: 2160, VerticalFilmstrip: 720 }
        ],
        [
            'two large thumbnails',
            { ...phone, thumbnailHeight: 800, visibleCount: 2 },
            undefined,
            { LargeVideo: 2160, VerticalFilmstrip: 360 }
        ],
        ['a picture in a corner', { ...phone, reducedUI: true }, undefined, { LargeVideo: 180, VerticalFilmstrip: 180 }]
    ])('for %s', (_, shown, maxFullResolution, expected) => {
        const ceilings = chooseCeilings(shown, DEFAULT_QUALITY_BY_HEIGHT, maxFullResolution);
        // The cases use short names such as TileView, and the common prefix is added here.
        const named = Object.entries(expected).map(([name, level]) => [`maxReceiverVideoQualityFor${name}`, level]);

        expect(ceilings).toMatchObject(Object.fromEntries(named));
    });
});

describe('the server is asked for what is to be seen', () => {
    const ceilings = { largeVideo: 2160, thumbnails: 180, tiles: 360 };
    // The camera ben-v0 is visible, while the screen ben-v1 is only known as shared. Cases
    // override single fields of this.
    const base = { ceilings, isTileView: false, preferred: 2160, remoteScreenShares: ['ben-v1'], visible: ['ben-v0'] };
    const large = (sourceName: string, isScreen = false) => ({ large: { isScreen, sourceName } });

    // Where ben-v0 is both thumbnail and large, the large entry overwrites the 180 with 2160. A
    // shared screen is unlimited at a preference of 2160 but held to 720 when that is preferred.
    // Tiles ignore the large source, so with no tile in view there is nothing to ask for.
    test.each<[string, object, Record<string, number> | undefined]>([
        ['a thumbnail beside oneself', {}, { 'ben-v0': 180 }],
        ['nobody beside oneself', { visible: [] }, undefined],
        ['a large video that has a thumbnail too', large('ben-v0'), { 'ben-v0': 2160 }],
        ['a large screen as it is', large('ben-v1', true), { 'ben-v0': 180, 'ben-v1': -1 }],
        [
            'a large screen on a slow line',
            { ...large('ben-v1', true), preferred: 720 },
            { 'ben-v0': 180, 'ben-v1': 720 }
        ],
        ['tiles, whoever was large before', { ...large('ann-v0'), isTileView: true }, { 'ben-v0': 360 }],
        ['tiles on a very slow line', { isTileView: true, preferred: 180 }, { 'ben-v0': 180 }],
        ['no tile in view', { ...large('ann-v0'), isTileView: true, visible: [] }, undefined]
    ])('%s', (_, wanted, expected) => {
        const result = makeReceiverConstraints({ ...base, ...wanted });
        const heights = Object.entries(result?.constraints ?? {}).map(([name, { maxHeight }]) => [name, maxHeight]);

        // An undefined result is passed on as it is, which keeps "no request" apart from a request
        // with no heights.
        expect(result && Object.fromEntries(heights)).toEqual(expected);
    });

    test('and told what stands out', () => {
        expect(makeReceiverConstraints({ ...base, ...large('ann-v0'), lastN: 5 })).toMatchObject({
            defaultConstraints: { maxHeight: 0 },
            lastN: 5,
            onStageSources: ['ann-v0'],
            selectedSources: []
        });
        // In tile view nothing is on stage, and the shared screens are selected even if they are
        // not visible.
        expect(makeReceiverConstraints({ ...base, isTileView: true })).toMatchObject({
            onStageSources: [],
            selectedSources: ['ben-v1']
        });
    });
});
