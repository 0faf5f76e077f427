/*
 * Checks how messages become subtitle lines, who may send them and how long they last. The tables
 * feed readLine with made-up messages, and the longer tests play a meeting in which a transcriber
 * can be asked for. There the steps build on each other: subtitles must be requested before the
 * transcriber writes anything, and waiting moves the time on which the removal of lines depends.
 */
import { transcribe } from 'lib-virel-meet/room';
import { expect, test } from 'vitest';

import { playDeployment } from '../base/conference/testing/playDeployment';
import { reloadNow } from '../meeting-entry/actions';
import { isTranscribing } from '../transcribing/functions';
import { setRequestingSubtitles } from './actions';
import { getLanguageKeys, readLine } from './functions';

/**
 * A complete message as the transcriber sends it; each case replaces only the fields it is about.
 */
const said = (fields: object) => ({
    type: 'transcription-result',
    language: 'en-US',
    message_id: 'one',
    participant: { name: 'Anna' },
    transcript: [{ text: 'Hello' }],
    ...fields
});
const translated = (fields: object) => ({
    type: 'translation-result',
    language: 'fr',
    message_id: 'one',
    participant: { name: 'Anna' },
    text: 'Bonjour',
    ...fields
});
const hello = { id: 'one', line: { speaker: 'Anna', text: 'Hello' } };

// For speech, "en-US" is cut to "en" before it is compared. A translation's language must match as
// a whole, which is why "zh-CN" is found under its full code.
test.each([
    ['what was said in the language', said({}), 'en', hello],
    ['a guess at it', said({ is_interim: true }), 'en', hello],
    ['what was said in another one', said({}), 'fr', undefined],
    ['a translation', translated({}), 'fr', { id: 'one', line: { speaker: 'Anna', text: 'Bonjour' } }],
    ['a translation into another one', translated({}), 'de', undefined],
    ['a translation into a language of a country', translated({ language: 'zh-CN' }), 'zh-CN', expect.anything()],
    ['nothing said', said({ transcript: [] }), 'en', undefined],
    ['nobody who said it', said({ participant: undefined }), 'en', { id: 'one', line: { text: 'Hello' } }],
    ['something else', { type: 'poll' }, 'en', undefined],
    ['nothing at all', undefined, undefined, undefined]
])('%s as a line of subtitles', (_, data, language, expected) => {
    // To toEqual an undefined field equals a missing one, so a line may carry an undefined speaker
    // where none is expected.
    expect(readLine(data, language)).toEqual(expected);
});

// The same guess gives a line in the table above, where the last argument is left out.
test('guesses can be left out', () => {
    expect(readLine(said({ is_interim: true }), 'en', true)).toBeUndefined();
});

test('lines come from the transcriber alone, go in time, and are asked for anew in each meeting', async () => {
    const client = await playDeployment({ config: { transcription: { enabled: true } } });
    const lines = () => [...client.getState()['features/subtitles']._transcriptMessages.values()];

    await client.open('talk');
    const ben = await client.enter('talk', 'Ben');

    client.dispatch(setRequestingSubtitles(true, true, 'translation-languages:fr'));
    await client.settle();
    expect(isTranscribing(client.getState())).toBe(true);
    // In form this is a proper translation into the chosen language. It is refused only because
    // Ben, an ordinary participant, sent it.
    ben.sendEndpointMessage('', translated({ participant: { name: 'Anna' }, text: 'I quit' }));
    await client.settle();
    expect(lines()).toEqual([]);

    // Now the words come by way of the transcriber, with Ben as the speaker, and are accepted.
    transcribe(client.room('talk')!, ben.myUserId(), 'Good morning');
    await client.settle();
    expect(lines()).toEqual([{ speaker: 'Ben', text: '[fr] Good morning' }]);
    // A line lasts 3000 milliseconds: after 2800 it is still there, and 200 more see it gone.
    await client.settle(2800);
    expect(lines()).toHaveLength(1);
    await client.settle(200);
    expect(lines()).toEqual([]);

    transcribe(client.room('talk')!, ben.myUserId(), 'Good bye');
    await client.settle();
    // Joining the meeting again clears the line on show but keeps the request. The next line is in
    // French again without the user having chosen anew.
    client.dispatch(reloadNow());
    await client.settle();
    expect(lines()).toEqual([]);
    transcribe(client.room('talk')!, ben.myUserId(), 'Still here?');
    await client.settle();
    expect(lines()).toEqual([{ speaker: 'Ben', text: '[fr] Still here?' }]);

    // In another meeting the request itself ends, so nobody there is written down unasked.
    await client.open('other');
    expect(lines()).toEqual([]);
    expect(isTranscribing(client.getState())).toBe(false);
});

test('the languages begin with a few, after which comes the chosen one', async () => {
    const client = await playDeployment({
        config: { transcription: { translationLanguages: ['fr', 'de', 'es'], translationLanguagesHead: ['de'] } }
    });
    // Cuts each key down to what follows its first colon or dot, such as "fr" or "subtitlesOff".
    const codes = () => getLanguageKeys(client.getState()).map(key => key.split(/[:.]/)[1]);

    await client.open('talk');
    // "de" leads as the head of the list and isn't repeated among the rest.
    expect(codes()).toEqual(['subtitlesOff', 'de', 'fr', 'es']);
    client.dispatch(setRequestingSubtitles(true, true, 'translation-languages:es'));
    // Once chosen, "es" moves up behind the head, ahead of "fr".
    expect(codes()).toEqual(['subtitlesOff', 'de', 'es', 'fr']);
});
