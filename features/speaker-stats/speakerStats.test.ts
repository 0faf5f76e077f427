/*
 * Checks the order, the time format and the rows of the speaker statistics. The first two work on
 * made-up rows and numbers, while the last plays real meetings, with people who come and go.
 */
import { expect, test } from 'vitest';

import { playDeployment } from '../base/conference/testing/playDeployment';
import { i18nInstance } from '../base/i18n/i18next';
import { createLocalizedTime, getSpeakerRows, matchesSearch, type SpeakerRow, sortSpeakers } from './functions';

/**
 * The name serves as the id too, so names must differ within a list.
 */
const row = (name: string, fields: Partial<SpeakerRow> = {}): SpeakerRow => ({
    hasLeft: false,
    id: name,
    isModerator: false,
    isSpeaking: false,
    name,
    total: 0,
    ...fields
});

const ROWS = [row('Zoé'), row('Émil', { hasLeft: true }), row('Mila', { isModerator: true }), row('Ada')];

// Without criteria people stay as given; an unknown one changes nothing, and accents don't push
// Émil behind Zoé.
test.each([
    [['role', 'name', 'hasLeft'], 'Mila Ada Zoé Émil'],
    [['name'], 'Ada Émil Mila Zoé'],
    [['hasLeft', 'other'], 'Zoé Mila Ada Émil'],
    [[], 'Zoé Émil Mila Ada']
])('by %j people stand as %s', (order, names) => {
    expect(
        sortSpeakers(ROWS, order)
            .map(({ name }) => name)
            .join(' ')
    ).toBe(names);
});

// Parts of a second are cut off rather than rounded up, so 59,999 milliseconds are still 59
// seconds.
test.each([
    [59_999, '59s'],
    [65_000, '1m5s'],
    [3_600_000, '1h0m0s'],
    [3_725_000, '1h2m5s']
])('%i milliseconds read %s', (milliseconds, text) => {
    expect(createLocalizedTime(milliseconds, i18nInstance.t)).toBe(text);
});

test('everybody whom this meeting has had is listed, and nobody of the last one', async () => {
    const { enter, getState, open, settle } = await playDeployment();
    const names = () => getSpeakerRows(getState(), i18nInstance.t).map(({ hasLeft, name }) => [name, hasLeft]);

    await open('talk');
    const ben = await enter('talk', 'Ben');

    await enter('talk', 'Ada');
    ben.leave();
    await settle();
    expect(names()).toEqual([
        ['(me)', false],
        ['Ada', false],
        ['Ben', true]
    ]);
    // Another meeting starts its own count, so Ada and Ben are gone from the list.
    await open('next');
    expect(names()).toEqual([['(me)', false]]);
    expect(matchesSearch(row('Émil Ö'), 'emil o')).toBe(true);
});
