/*
 * Tries the chat, the polls and other panels of a meeting with the habits of real thumbs: double
 * taps, a phone held sideways, an open keyboard. One phone is opened before the tests and stays in
 * the same meeting throughout, so each test closes the panels it opened before the next begins.
 * Second phones join where a test needs somebody to answer. `tapTwice` stops the page's clock, so
 * the first test installs a fake one before it is used; `type` changes the window's height to
 * stand for the keyboard.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';

import { type Surroundings, startSurroundings } from './browser';
import { MeetingPhone } from './meetingPhone';

let surroundings: Surroundings;
let anna: MeetingPhone;

beforeAll(async () => {
    surroundings = await startSurroundings();
    anna = await MeetingPhone.open(surroundings, 'typing', 'Anna');
    await anna.read('You are the only one in the meeting');
});
afterAll(() => surroundings?.close());

/** Two taps at one place, with no time between them, however slow the machine is. */
async function tapTwice(id: string) {
    const { clock, touchscreen } = anna.page;

    // A trial waits until the button could be tapped, but doesn't tap it.
    await anna.find(id).tap({ trial: true });
    const { height, width, x, y } = (await anna.find(id).boundingBox())!;

    // The clock can only be paused at a time to come, so the page's own time plus one second is
    // used. From then on no timer runs, and both taps happen at the same moment.
    await clock.pauseAt(await anna.page.evaluate(() => Date.now() + 1000));
    await touchscreen.tap(x + width / 2, y + height / 2);
    // Tapped by position, not by element: this goes to whatever the first tap has put there.
    await touchscreen.tap(x + width / 2, y + height / 2);
    await clock.resume();
}

test('the second of two taps is not for what the first one brought', async () => {
    await anna.page.clock.install();
    await tapTwice('toolbar.chat');
    await anna.tap('chat.tabs.polls');
    await tapTwice('polls.create.create');
    await anna.find('polls.question').fill('Where to?');
    await anna.page.getByTestId('polls.option').first().fill('The sea');
    await anna.page.getByTestId('polls.option').last().fill('The mountains');
    await tapTwice('polls.create.send');
    await anna.page.getByTestId('poll.answer').first().tap();
    await tapTwice('polls.answer.submit');
    await anna.read('(1) 100%');
    await tapTwice('polls.results.changeVote');
    // The form to change a vote opens with the old choice still set. Had the second tap gone
    // through to a switch, this would differ.
    await expect
        .poll(() => anna.page.getByRole('switch').evaluateAll(switches => switches.map(each => (each as any).checked)))
        .toEqual([true, false]);
    await anna.close();
    await tapTwice('toolbar.moreActions');
    await anna.tap('toolbar.security');
    await anna.close();
});

test('whoever looks at the polls sees a new one with its buttons', async () => {
    const ben = await MeetingPhone.open(surroundings, 'typing', 'Ben');
    const top = async (id: string) => (await anna.find(id).boundingBox())!.y;

    await anna.tap('toolbar.chat');
    await ben.tap('toolbar.chat');
    await ben.tap('chat.tabs.polls');
    for (const question of ['Who?', 'When?', 'Why?']) {
        await ben.tap('polls.create.create');
        await ben.find('polls.question').fill(question);
        await ben.page.getByTestId('polls.option').first().fill('This');
        await ben.page.getByTestId('polls.option').last().fill('That');
        await ben.tap('polls.create.send');
        await anna.read(question);
    }
    // The answer button must lie well above the button for new polls, not behind it: tops at 600
    // and 660 are 60 apart and pass, 620 and 660 are not enough.
    await expect
        .poll(async () => (await top('polls.create.create')) - (await top('polls.answer.submit')))
        .toBeGreaterThan(48);
    await anna.close();
    await ben.page.close();
});

/** Types with the keyboard open: it takes most of a phone held sideways, which then scrolls to the field. */
async function type({ find, page }: MeetingPhone, field: string, button: string) {
    // True for a part that lies wholly within the window's height; one cut off at either edge
    // counts as out of sight.
    const areInSight = () =>
        Promise.all(
            [field, button].map(id =>
                find(id).evaluate(part => {
                    const { bottom, top } = part.getBoundingClientRect();

                    return top >= 0 && bottom <= window.innerHeight;
                })
            )
        );

    await page.setViewportSize({ height: 360, width: 640 });
    // Filling gives the field the focus while there is still room, as a tap would, and then the
    // window shrinks from 360 to 160 as if a keyboard had come.
    await find(field).fill('Hello');
    await page.setViewportSize({ height: 160, width: 640 });
    await expect
        .poll(async () => {
            await find(field).scrollIntoViewIfNeeded();

            return areInSight();
        })
        .toEqual([true, true]);
    // A field that lost the focus on the way would close a real keyboard.
    expect(await find(field).evaluate(part => part === document.activeElement)).toBe(true);
    await page.setViewportSize({ height: 360, width: 640 });
}

test('a phone held sideways shows what is typed, and how to send it', async () => {
    await anna.tap('toolbar.chat');
    await anna.tap('chat.tabs.chat');
    await type(anna, 'chat.field', 'chat.send');
    await anna.tap('chat.tabs.polls');
    await anna.tap('polls.create.create');
    await type(anna, 'polls.question', 'polls.create.send');
    await anna.tap('polls.create.cancel');
    await anna.close();
    await anna.tap('toolbar.openReactionsMenu');
    await anna.tap('reaction.gif');
    // The search has no button to send it, so the field stands for both.
    await type(anna, 'giphy.search', 'giphy.search');
    await anna.close();
    await anna.choose('dialog.startLiveStreaming');
    await type(anna, 'liveStream.key', 'dialog.start');
    await anna.close();
    await anna.choose('toolbar.sharedvideo');
    await type(anna, 'dialog.field', 'dialog.confirm');
    await anna.tap('dialog.cancel');
    await anna.choose('toolbar.security');
    await anna.tap('lobby.toggle');

    // He comes after the lobby was switched on, and so has to knock.
    const ben = await MeetingPhone.open(surroundings, 'typing', 'Ben');

    await type(ben, 'lobby.nameField', 'lobby.knockButton');
    await ben.tap('lobby.knockButton');
    await anna.close();
    await anna.tap('lobby.chat');
    await type(anna, 'chat.field', 'chat.send');
    // `type` only fills in the text, so the message goes out here.
    await anna.tap('chat.send');
    await ben.tap('toolbar.openChat');
    await ben.read('Hello');
    await type(ben, 'chat.field', 'chat.send');
    expect([...anna.errors, ...ben.errors]).toEqual([]);
});
