/*
 * Shows one feedback and the operator's replies to it. DetailsOf loads the record by the id from
 * the params, and Told draws the feedback first and then a numbered section for each reply in
 * follow_list. Feedback and replies alike keep their pictures as one comma-separated string, which
 * StoredPictures turns into addresses.
 */
import type { ScreenProps } from '../../foundation/nav';
import { $q6e } from '../../foundation/sdk';
import { eachRow, useLoaded } from '../../foundation/ui';
import { feedbackApi, getFeedbackImageUrl } from '../api/feedback';
import type { FeedbackDetail } from '../api/records';
import { Info } from '../parts/Info';
import { Loaded, Page } from '../parts/Page';
import { Pictures } from '../parts/Pictures';
import { formatTime } from '../rules/times';

function StoredPictures({ references }: { references?: string }) {
    // Splitting an empty string gives one empty piece, so it takes the filter to make an empty
    // list of it; 'a,,b' gives two addresses.
    const urls = (references ?? '').split(',').filter(Boolean).map(getFeedbackImageUrl);

    // The position given to the viewer is an index into urls, so viewer and thumbnails must use
    // the same array. Without pictures no empty field is drawn.
    return urls.length ? (
        <div class='field'>
            <Pictures
                pictures={urls}
                keyOf={url => url}
                onPreview={position => $q6e.image.showImages({ urls, position })}
            >
                {url => <img src={url} alt='' />}
            </Pictures>
        </div>
    ) : null;
}

/**
 * A missing follow_list counts as no replies. Numbers start at one: the reply at index 0 is headed
 * 第1次回复.
 */
const Told = ({ feedback, follow_list }: FeedbackDetail) => (
    <>
        <div class='form'>
            <Info label='反馈类型'>{feedback.feedback_type}</Info>
            <Info label='反馈内容'>
                {feedback.ext?.category_name || <span class='placeholder'>请输入反馈内容</span>}
            </Info>
            <Info label='反馈时间'>{formatTime(feedback.create_time)}</Info>
            <Info label='详细内容'>{feedback.content}</Info>
            <StoredPictures references={feedback.urls} />
        </div>
        {eachRow(follow_list ?? [], ({ create_time, content, urls }, index) => (
            <section class='rows' key={create_time}>
                <h2>第{index + 1}次回复</h2>
                <Info label='回复时间'>{formatTime(create_time)}</Info>
                <Info label='回复内容'>{content}</Info>
                <StoredPictures references={urls} />
            </section>
        ))}
    </>
);

function DetailsOf({ id }: { id: string }) {
    const detail = useLoaded(() => feedbackApi.getFeedbackDetail(id).then(reply => reply?.result));

    return <Loaded of={detail}>{value => <Told {...value} />}</Loaded>;
}

/** One feedback, and every answer of the operator. */
export const FeedbackDetails = ({ params: { id = '' } }: ScreenProps) => (
    <Page title='意见反馈'>
        <DetailsOf id={id} />
    </Page>
);
