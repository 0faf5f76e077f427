/*
 * Draws the entry screen for help: hot questions, categories, and a footer that leads to the form
 * and the history. Help starts both loads together and shows nothing of either until both have
 * ended in a value or an error. Then each section handles its own outcome through Loaded, except
 * when both failed, which gives one message for the two.
 */
import { useState } from 'preact/hooks';

import { go } from '../../foundation/nav';
import { Avatar, Empty, eachRow, Failed, failureText, Row, useLoaded } from '../../foundation/ui';
import { feedbackApi, iconAddress } from '../api/feedback';
import type { FeedbackQuestion, QuestionCategory } from '../api/records';
import { Icon } from '../icons';
import { HostLoading } from '../parts/HostLoading';
import { Loaded, Page } from '../parts/Page';
import { TopTitleBox } from '../parts/TopTitleBox';

/** The most that stand there before the user asks for more: two rows of categories, and as many questions. */
const FEW = 8;
/**
 * Ten are asked for though at most eight are shown, so a reply of more than FEW tells that there
 * are too many to fit.
 */
const HOT = { top_state: 1, skip: 0, limit: 10 };
/** More questions than fit are cut to these. */
const HOT_SHOWN = 6;

function HotQuestions({ questions }: { questions: FeedbackQuestion[] }) {
    if (!questions.length) {
        return <Empty text='暂无数据' />;
    }

    // Up to eight questions are all shown, while nine or ten are cut to six.
    return (
        <ul class='list'>
            {eachRow(questions.slice(0, questions.length > FEW ? HOT_SHOWN : FEW), ({ id, title }) => (
                <Row key={id} title={title} onClick={() => go('/feedback/question-details', { id })} />
            ))}
        </ul>
    );
}

function Categories({ categories }: { categories: QuestionCategory[] }) {
    const [isExpanded, setExpanded] = useState(false);

    if (!categories.length) {
        return <Empty text='暂无分类' />;
    }

    // An end of undefined makes slice give the whole list. With eleven categories, eight stand
    // here until the button expands them; with eight or fewer there is no button.
    return (
        <div class='categories'>
            <ul>
                {eachRow(categories.slice(0, isExpanded ? undefined : FEW), ({ id, name, icon_url }) => (
                    <li key={id}>
                        <button type='button' onClick={() => go('/feedback/question', { id, name })}>
                            <Avatar name={name} src={iconAddress(icon_url)} />
                            {name}
                        </button>
                    </li>
                ))}
            </ul>
            {categories.length > FEW && (
                <button
                    type='button'
                    class='categories-more'
                    aria-label='全部分类'
                    aria-expanded={isExpanded}
                    onClick={() => setExpanded(!isExpanded)}
                >
                    <Icon name='expand' />
                </button>
            )}
        </div>
    );
}

function Help() {
    // A reply without a result becomes an empty list. Left undefined, it would count as unsettled
    // below and the loading would not end.
    const questions = useLoaded(() => feedbackApi.question(HOT).then(reply => reply?.result ?? []));
    const categories = useLoaded(() => feedbackApi.questionCategory().then(reply => reply?.result ?? []));
    // One that came first would move when the other takes its place above it.
    const settled = [questions, categories].every(({ value, error }) => value !== undefined || error !== undefined);

    if (!settled) {
        return <HostLoading />;
    }
    // After a single failure the other section is still of use, so it takes a double failure to
    // replace the page. The text comes from the questions' error, and the retry reloads both.
    if (questions.error !== undefined && categories.error !== undefined) {
        return (
            <Failed
                text={failureText(questions.error)}
                onRetry={() => Promise.all([questions.reload(), categories.reload()])}
            />
        );
    }

    return (
        <>
            <section class='rows'>
                <TopTitleBox title='热点问题' onMore={() => go('/feedback/question')} />
                <Loaded of={questions}>{value => <HotQuestions questions={value} />}</Loaded>
            </section>
            <section class='rows'>
                <TopTitleBox title='全部分类' />
                <Loaded of={categories}>{value => <Categories categories={value} />}</Loaded>
            </section>
        </>
    );
}

/** Answers for whoever needs help, and the ways to the operator. */
export const Feedback = () => (
    <div class='screen'>
        <div class='scroller'>
            <Page title='意见反馈'>
                <Help />
            </Page>
        </div>
        <footer class='entries'>
            <button type='button' onClick={() => go('/feedback/form')}>
                <Icon name='edit' /> 意见反馈
            </button>
            <button type='button' onClick={() => go('/feedback/history')}>
                <Icon name='history' /> 反馈历史
            </button>
        </footer>
    </div>
);
