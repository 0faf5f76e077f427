/*
 * Lists questions page by page, of one category or, with an empty id, of all; a press opens the
 * answer. Feedback.tsx passes an id and a name from a category, and neither from its hot
 * questions, so the title falls back to 热点问题.
 */
import { go, type ScreenProps } from '../../foundation/nav';
import { Empty, PagedList, Row, usePaged } from '../../foundation/ui';
import { feedbackApi } from '../api/feedback';
import { Page } from '../parts/Page';

/**
 * Goes to the request and to usePaged alike, so both mean the same by a full page.
 */
const PAGE_SIZE = 20;

function Questions({ category }: { category: string }) {
    const list = usePaged(
        skip =>
            feedbackApi.question({ skip, category_id: category, limit: PAGE_SIZE }).then(reply => reply?.result ?? []),
        PAGE_SIZE
    );

    // The end line needs items, as an empty list has its own text.
    return (
        <>
            <PagedList list={list} empty={<Empty text='暂无数据' />}>
                {({ id, title }, index) => (
                    <Row
                        key={id}
                        title={`${index + 1}、${title}`}
                        onClick={() => go('/feedback/question-details', { id })}
                    />
                )}
            </PagedList>
            {list.ended && list.items.length > 0 && <p class='list-end'>没有更多了~</p>}
        </>
    );
}

/** The questions of one category, or all. */
export const QuestionList = ({ params: { id = '', name } }: ScreenProps) => (
    <Page title={name || '热点问题'}>
        <Questions category={id} />
    </Page>
);
