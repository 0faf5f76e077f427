/*
 * Shows a help question with its answer, lets the user vote whether it helped, and offers the
 * feedback form if it didn't. AnswerOf loads the question by id and Answer lays it out; the vote
 * is kept in the state of Votes, so it lasts as long as that component does.
 */
import { useState } from 'preact/hooks';

import { isUnanswered } from '../../foundation/http';
import { go, type ScreenProps } from '../../foundation/nav';
import { useLoaded } from '../../foundation/ui';
import { feedbackApi } from '../api/feedback';
import type { FeedbackQuestion } from '../api/records';
import { UNSTABLE } from '../client';
import { showToast } from '../host';
import { Icon } from '../icons';
import { Loaded, Page } from '../parts/Page';
import { RichText } from '../parts/RichText';

/** One vote for each visit; one that did not reach the server can be given again. */
function Votes({ id }: { id: string }) {
    // Has three states: undefined for no vote, true for solved, false for unsolved. Comparing with
    // === leaves both buttons unpressed at the start.
    const [isOK, setOK] = useState<boolean>();

    function vote(wanted: boolean) {
        // Set before the request, so the button reacts at once and further presses are ignored
        // while it runs.
        setOK(wanted);
        feedbackApi.questionComments({ id, isOK: wanted }).catch(error => {
            // Opens the vote again after any failure, while the toast is kept for requests that
            // went unanswered.
            setOK(undefined);
            if (isUnanswered(error)) {
                showToast(UNSTABLE);
            }
        });
    }

    return (
        <div class='votes'>
            {[true, false].map(solved => (
                <button
                    type='button'
                    key={String(solved)}
                    aria-pressed={isOK === solved}
                    onClick={() => isOK === undefined && vote(solved)}
                >
                    <Icon name={solved ? 'solved' : 'unsolved'} />
                    {solved ? '已解决' : '未解决'}
                </button>
            ))}
        </div>
    );
}

function Answer({ id, question }: { id: string; question: FeedbackQuestion }) {
    return (
        <article class='answer'>
            <h1>{question.title}</h1>
            <RichText markup={question.content ?? ''} />
            <Votes id={id} />
            <p class='answer-more'>
                仍未解决？前往
                <button type='button' onClick={() => go('/feedback/form')}>
                    意见反馈
                </button>
            </p>
        </article>
    );
}

function AnswerOf({ id }: { id: string }) {
    const question = useLoaded(() => feedbackApi.getQuestionDetail(id).then(reply => reply?.result));

    return <Loaded of={question}>{value => <Answer id={id} question={value} />}</Loaded>;
}

export const QuestionDetails = ({ params: { id = '' } }: ScreenProps) => (
    <Page title='意见反馈'>
        <AnswerOf id={id} />
    </Page>
);
