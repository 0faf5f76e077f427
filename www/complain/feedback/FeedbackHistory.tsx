/*
 * Lists the user's feedbacks, numbered from one, and opens the details of the one pressed. An
 * empty list, or a reply without a result, shows the empty state.
 */
import { go } from '../../foundation/nav';
import { Empty, eachRow, Row, useLoaded } from '../../foundation/ui';
import { feedbackApi } from '../api/feedback';
import { Loaded, Page } from '../parts/Page';

function Feedbacks() {
    const feedbacks = useLoaded(() => feedbackApi.userFeedbacks().then(reply => reply?.result ?? []));

    // The number follows the place in the loaded list, not among the rows drawn: lists.test.tsx
    // puts a null first and expects '2、' before the record after it.
    return (
        <Loaded of={feedbacks}>
            {list =>
                list.length ? (
                    <ul class='list feedbacks'>
                        {eachRow(list, ({ id, content }, index) => (
                            <Row
                                key={id}
                                title={`${index + 1}、${content}`}
                                onClick={() => go('/feedback/details', { id })}
                            />
                        ))}
                    </ul>
                ) : (
                    <Empty text='暂无数据' />
                )
            }
        </Loaded>
    );
}

/** All that the user wrote to the operator. */
export const FeedbackHistory = () => (
    <Page title='反馈历史'>
        <Feedbacks />
    </Page>
);
