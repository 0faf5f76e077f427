/*
 * Takes two phones into one meeting and follows a recording, translated subtitles and the link to
 * a customer record. Both join through the same helper with a token from the server, and the
 * recording that one starts and stops is checked on the screen of the other. The steps build on
 * each other, so their order matters.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';

import { type Surroundings, startSurroundings } from './browser';
import { MeetingPhone } from './meetingPhone';

/** Somebody speaks in such a room as soon as it is written down. */
const ROOM = 'has-speaker';

let surroundings: Surroundings;

beforeAll(async () => {
    surroundings = await startSurroundings();
});
afterAll(() => surroundings?.close());

async function join(name: string) {
    const answer = await fetch(`${surroundings.url}/meeting/v1/public/token/kvorm-magic-cookie-demo`);
    const { token } = await answer.json();
    const phone = await MeetingPhone.open(surroundings, `${ROOM}?jwt=${token}`, name);

    // The speaker's name shows that the phone is in the meeting, so no step starts too early.
    await phone.read('Mila Novák');

    return phone;
}

/** Resolves when the phone has played a sound. */
const hear = ({ page }: MeetingPhone) =>
    page.evaluate(
        () =>
            new Promise<void>(resolve => {
                const { play } = HTMLAudioElement.prototype;

                HTMLAudioElement.prototype.play = function () {
                    // A player without a source makes no sound and doesn't count. The real method
                    // is called either way.
                    if (this.src) {
                        resolve();
                    }

                    return play.call(this);
                };
            })
    );

test('two people in a meeting that is recorded, read and linked to a customer', async () => {
    const anna = await join('Anna');
    const ben = await join('Ben');
    // Not awaited yet: the listener must be in place before the recording starts, or its sound
    // could be missed.
    const heard = hear(ben);

    await anna.choose('dialog.startRecording');
    await anna.tap('dialog.start');
    await ben.read('Anna started the recording');
    await heard;
    await ben.tap('label.file');
    await ben.read('The meeting is currently being recorded');

    await anna.choose('toolbar.startSubtitles');
    await anna.tap('translation-languages:de');
    await ben.choose('toolbar.startSubtitles');
    await ben.tap('translation-languages:fr');
    await anna.read(/Mila Novák: .*(zusammen|Büro|Fragen)/);
    await ben.read(/Mila Novák: .*(Bonjour|bureau|questions)/);

    await anna.choose('dialog.startRecording');
    await anna.tap('dialog.confirm');
    await ben.read('Anna stopped the recording');
    await expect.poll(() => ben.find('label.file').count()).toBe(0);
    // The subtitles must outlast the recording.
    await anna.read(/Mila Novák: /);

    await anna.choose('toolbar.linkToSalesforce');
    await anna.find('salesforce.search').fill('north');
    await anna.tap('record.rec-1');
    await anna.read('Owner');
    await anna.tap('dialog.linkMeeting');
    await anna.read('The meeting was linked to Salesforce');
});
