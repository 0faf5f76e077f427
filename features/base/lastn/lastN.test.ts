/*
 * Tries chooseLastN on an ordinary meeting with a few circumstances changed in each row.
 */
import { expect, test } from 'vitest';

import { chooseLastN } from './lastN';

const meeting = {
    appState: 'active',
    audioOnly: false,
    carMode: false,
    configured: 20,
    isFilmstripEnabled: true,
    isScreenLarge: false,
    isSharingScreen: false,
    isTileViewChosen: false
};

// Rows with several circumstances show which one wins: car mode beats a large shared screen, and
// so does the choice of tiles, while sharing one's own screen keeps one video in the background.
test.each([
    [20, {}],
    [1, { isFilmstripEnabled: false }],
    [0, { carMode: true }],
    [0, { appState: 'background' }],
    [1, { appState: 'background', isSharingScreen: true }],
    [0, { audioOnly: true }],
    [1, { audioOnly: true, isScreenLarge: true }],
    [0, { audioOnly: true, isScreenLarge: true, isTileViewChosen: true }],
    [0, { audioOnly: true, carMode: true, isScreenLarge: true }]
])('%i remote videos with %o', (expected, situation) => {
    expect(chooseLastN({ ...meeting, ...situation })).toBe(expected);
});
