/*
 * Shows one complaint that was already sent. ComplainDetails takes id and source from the screen's
 * params and draws the empty state when there is no id. Otherwise ReportOf starts two loads, the
 * report and the names of the complaint types; Loaded waits for the report alone and hands it to
 * Report, which lays out the chat messages, the post, the type, the remarks and the screenshots.
 */
import type { ScreenProps } from '../../foundation/nav';
import { $q6e } from '../../foundation/sdk';
import { Empty, PickField, useLoaded } from '../../foundation/ui';
import type { ReportDetail } from '../api/records';
import { reportApi } from '../api/report';
import { chooseLocale } from '../locale';
import { AuthImage } from '../parts/AuthImage';
import { Info } from '../parts/Info';
import { Loaded, Page } from '../parts/Page';
import { Pictures } from '../parts/Pictures';
import { readPost } from '../rules/reports';
import { Post } from './Post';

interface ReportProps {
    report: ReportDetail;
    /** The names of the types, once they are there. */
    names?: Record<string, string>;
    /**
     * True when the screen was opened with source 'moments', which is also the default for a
     * missing source. It is independent of report_source in the record, which decides whether the
     * chat evidence is shown.
     */
    withPost: boolean;
}

/**
 * While names is undefined the type row is left out; once it is there, a type it doesn't hold gets
 * the placeholder. The lookup is by lower case, so a report_type of 'Spam' finds names.spam.
 */
function Report({ report, names, withPost }: ReportProps) {
    const { report_id, report_source, report_type, metadata, reporter_remarks, reporter_screenshots } = report;
    const post = withPost ? readPost(metadata?.report_details) : undefined;
    const messages = report.messages ?? [];
    // Thumbnails and the host's viewer share this one array, since position is an index into it.
    // An absent list becomes empty and hides the section.
    const mediaIds = reporter_screenshots ?? [];

    return (
        <>
            <div class='form'>
                <Info label='举报编号'>{report_id}</Info>
                {report_source.toLowerCase() === 'message' && (
                    <PickField
                        label='聊天证据'
                        onClick={() =>
                            void $q6e.ploxen.showMultipartMessage({
                                multipart_message: JSON.stringify(messages),
                                fail: () => undefined
                            })
                        }
                    >
                        {messages.length}条聊天证据
                    </PickField>
                )}
            </div>
            {post && <Post post={post} />}
            <div class='form'>
                {names && (
                    <Info label='投诉类型'>
                        {names[report_type.toLowerCase()] ?? <span class='placeholder'>请输投诉类型</span>}
                    </Info>
                )}
                <Info label='投诉内容'>{reporter_remarks || <span class='placeholder'>投诉内容</span>}</Info>
            </div>
            {mediaIds.length > 0 && (
                <section class='form card'>
                    <h2>图片证据</h2>
                    <Pictures
                        pictures={mediaIds}
                        keyOf={id => id}
                        onPreview={position => $q6e.image.showImages({ mediaIds, position })}
                    >
                        {mediaId => <AuthImage mediaId={mediaId} />}
                    </Pictures>
                </section>
            )}
        </>
    );
}

function ReportOf({ id, source }: { id: string; source: string }) {
    const report = useLoaded(() => reportApi.getReportDetail(id).then(reply => reply?.result));

    // Passed on as names.value without a Loaded of its own, so slow names don't hold back the
    // report.
    const names = useLoaded(() => reportApi.getReportTypeList(chooseLocale()).then(reply => reply?.result));

    return (
        <Loaded of={report}>
            {value => <Report report={value} names={names.value} withPost={source === 'moments'} />}
        </Loaded>
    );
}

/** What became of a complaint; the host opens it. */
export const ComplainDetails = ({ params: { id, source = 'moments' } }: ScreenProps) => (
    <Page title='投诉详情'>{id ? <ReportOf id={id} source={source} /> : <Empty />}</Page>
);
