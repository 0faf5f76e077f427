export interface Profile {
    /** The user id, not the login name. */
    username: string;
    name: string;
    avatar: string;
    post: string;
}

export interface Member {
    member: string;
    attitude: 'NEUTRAL' | 'ACCEPT' | 'REFUSE';
    reason: string;
    /** Of the last change, in milliseconds. */
    time: number;
    isCompleted: boolean;
    description: string;
    /** In minutes; -1 for none. */
    remind: number;
    inviter?: string;
}

export interface Entry {
    _id: string;
    type: 'COMMENT' | 'LOG';
    actionType?: 'ACCEPT' | 'REFUSE' | 'COMPLETE' | 'RESTART';
    memberId: string;
    beRepliedMemberID: string;
    content: string;
    createTime: string;
}

export interface Schedule {
    _id: string;
    subject: string;
    location: string;
    remark: string;
    type: 'MEETING' | 'TASK';
    isFullDay: boolean;
    timeScope: { start: string; end: string };
    repeat: 'NONE' | 'DAY' | 'WEEK' | 'MONTH' | 'YEAR';
    /** The day on which the repeating ends. */
    deadline: string;
    sponsor: string;
    createTime: string;
    attendees: Member[];
    /** Comments and log, newest first. */
    entries: Entry[];
}
