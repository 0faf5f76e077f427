/*
 * Checks that an unreadable record in a reply doesn't take the readable ones with it. The API
 * calls are replaced by replies that mix a good record with bad ones, the screen is drawn into
 * document.body, and the text of the good record must be found there.
 */
import { type ComponentType, render } from 'preact';
import { expect, onTestFinished, test, vi } from 'vitest';

import { playHost, settled } from '../../foundation/bridge/testHost';
import type { ScreenProps } from '../../foundation/nav';
import { feedbackApi } from '../api/feedback';
import { Feedback } from './Feedback';
import { FeedbackDetails } from './FeedbackDetails';
import { FeedbackForm } from './FeedbackForm';
import { FeedbackHistory } from './FeedbackHistory';

/**
 * Vitest moves vi.mock above the imports, so what its factory uses must be created in vi.hoisted.
 */
const common = vi.hoisted(() => ({ place: (address: string) => address, serverApiUrl: {} }));

vi.mock('../start', () => ({ common, whenStarted: async () => common }));

/** The last one can't even be drawn. */
const withOdd = <T,>(record: T) => [null, record, { id: 9, name: { a: 1 }, title: { a: 1 }, content: { a: 1 } }] as T[];
/**
 * Puts the record at index 1 of a successful reply, after the null; that is why the history
 * expects '2、Too slow'.
 */
const told =
    <T,>(record: T) =>
    async () => ({ status: 0, result: withOdd(record) });

test.each<[string, ComponentType<ScreenProps>, string[]]>([
    ['questions and categories', Feedback, ['Password', 'Account']],
    ['types', FeedbackForm, ['Idea']],
    ['feedbacks', FeedbackHistory, ['2、Too slow']],
    ['answers', FeedbackDetails, ['Thanks']]
])('a record among %s that cannot be read is missing alone', async (_, Screen, texts) => {
    const host = playHost();

    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    // Serves both the history list and the details.
    const feedback = { id: 1, content: 'Too slow', create_time: 1, feedback_type: '' };

    vi.spyOn(feedbackApi, 'question').mockImplementation(told({ id: 1, title: 'Password' }));
    vi.spyOn(feedbackApi, 'questionCategory').mockImplementation(told({ id: 1, name: 'Account', icon_url: '' }));
    vi.spyOn(feedbackApi, 'userFeedbacks').mockImplementation(told(feedback));
    // Here the bad record is null alone, which the form's filter(Boolean) removes.
    vi.spyOn(feedbackApi, 'getCategory').mockResolvedValue({
        status: 0,
        result: { category_list: [null!, { id: 1, name: 'Idea' }] }
    });
    vi.spyOn(feedbackApi, 'getFeedbackDetail').mockResolvedValue({
        status: 0,
        result: { feedback, follow_list: withOdd({ create_time: 2, content: 'Thanks' }) }
    });
    // Registered before the first render, so it also runs when an expectation fails. The screen is
    // unmounted while the fake host is still in place.
    onTestFinished(() => {
        render(null, document.body);
        host.restore();
        vi.restoreAllMocks();
    });
    render(<Screen params={{ id: '1' }} />, document.body);
    await settled();
    await settled();
    for (const text of texts) {
        expect(document.body.textContent).toContain(text);
    }
});
