export type ScheduleType = 'MEETING' | 'TASK';
export type RepeatRule = 'NONE' | 'DAY' | 'WEEK' | 'MONTH' | 'YEAR';
export type Attitude = 'NEUTRAL' | 'ACCEPT' | 'REFUSE';
export type LogAction = 'ACCEPT' | 'REFUSE' | 'COMPLETE' | 'RESTART';

/** A repeat end from this day on means never. */
export const NO_DEADLINE = '8888-12-12';

export const ErrorCode = {
    LOGIN_TIMED_OUT: 'err00104',
    NOT_AUTHENTICATED: 'err00105',
    SCHEDULE_GONE: 'err00111',
    COMMENT_GONE: 'err00112'
} as const;

/** Days as "YYYY-MM-DD", or times as "YYYY-MM-DD HH:mm:ss". */
interface TimeScope {
    start: string;
    end: string;
}

/** What the server keeps of a user. */
export interface UserInfo {
    /** The user id, not the login name. */
    username: string;
    name: string;
    /** Media id of the picture. */
    avatar: string;
    /** Job title. */
    post: string;
}

export interface Member {
    member: string;
    attitude: Attitude;
    reason: string;
    /** Of the last change, in milliseconds. */
    time: number;
    isCompleted: boolean;
    description: string;
    /** Minutes, -1 for none; the server may answer them as text. */
    remind: number | string;
    inviter?: string;
}

/** What its sponsor writes into a schedule. */
export interface Content {
    subject: string;
    location: string;
    remark: string;
    isFullDay: boolean;
    timeScope: TimeScope;
    repeat: RepeatRule;
    /** Repetitions come before this day. */
    deadline?: string;
}

export interface Schedule extends Content {
    _id: string;
    type: ScheduleType;
    sponsor: string;
    createTime: string;
    attendees: Member[];
    /** Everybody whom the schedule names. */
    attendeesInfo: UserInfo[];
    /** Whether the signed-in user takes part. */
    isAccepted: boolean;
    commentCount: number;
}

/** One occurrence in the running list; `pointTime` is also the cursor of the next page. */
export interface ListedSchedule extends Schedule {
    pointTime: string;
}

export interface Invitation extends Schedule {
    sponsorInfo?: UserInfo;
}

export interface QueryResult {
    noRepeatSchedules: Schedule[];
    repeatSchedules: Schedule[];
    unconfirmedCount?: number;
}

export interface Entry {
    _id: string;
    type: 'COMMENT' | 'LOG';
    actionType?: LogAction;
    memberId: string;
    /** The author of the comment that this one answers. */
    beRepliedMemberID?: string;
    /** The comment, the reason of a refusal or the result of a task. */
    content: string;
    createTime: string;
}

export interface EntryPage {
    commentAndLogs?: Entry[];
    attendees?: Record<string, Pick<UserInfo, 'name' | 'avatar' | 'post'> | undefined>;
}
