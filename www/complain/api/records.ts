/** What the servers tell and are told. */

export type ReportSource = 'message' | 'user_avatar' | 'user_behavior';

export interface NewReport {
    report_source: ReportSource;
    report_type: string;
    remarks: string;
    media_ids: string[];
    delivery_ids: string[];
    metadata: { report_user_id?: string; report_user_avatar?: string };
    screenshots: string[];
}

export interface ReportedPost {
    owner?: { name: string };
    title?: string;
    /** May hold mentions. */
    content?: string;
    type?: string;
    location?: { name: string };
    link?: { icon?: string; title?: string };
    images?: { media_id: string }[];
}

export interface ReportDetail {
    report_id: string;
    /** In any letter case, like the type. */
    report_source: string;
    report_type: string;
    messages?: unknown[];
    metadata?: {
        /** JSON text, whose `record` is the post. */
        report_details?: string;
    };
    reporter_remarks: string;
    reporter_screenshots?: string[];
}

export interface QuestionCategory {
    id: number | string;
    name: string;
    icon_url: string;
}

export interface FeedbackQuestion {
    id: number | string;
    title: string;
    /** Markup, in the answer only. */
    content?: string;
}

export interface FeedbackCategory {
    id: number | string;
    name: string;
}

export interface NewFeedback {
    category_id: number | string;
    category_name: string;
    content: string;
    /** The category's name once more. */
    parentName: string;
    type: string;
    /** References of stored pictures, joined by ",". */
    urls: string;
}

export interface FeedbackReply {
    create_time: number | string;
    content: string;
    urls?: string;
}

export interface FeedbackRecord extends FeedbackReply {
    id: number | string;
    feedback_type: string;
    ext?: { category_name?: string };
}

export interface FeedbackDetail {
    feedback: FeedbackRecord;
    follow_list?: FeedbackReply[];
}
