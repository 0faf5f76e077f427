import type { NewReport, ReportedPost } from '../api/records';

/** What a complaint is about, and why: the reasons in the words for messages and for people. */
const REASONS = [
    { type: 'pornography', message: '涉嫌发布色情内容', user: '头像涉嫌发布色情内容' },
    { type: 'fraud', message: '涉嫌发布欺诈内容', user: '头像涉嫌发布欺诈内容' },
    { type: 'gambling', message: '涉嫌发布赌博内容', user: '头像涉嫌发布赌博内容' },
    { type: 'politically_related', message: '涉嫌发布政治反动内容', user: '头像涉嫌发布政治反动内容' },
    { type: 'rumor', message: '涉嫌发布谣言内容', user: '头像涉嫌发布谣言内容' },
    {
        type: 'crime_contraband',
        message: '涉嫌发布违法犯罪及违禁品内容',
        user: '头像涉嫌发布违法犯罪及违禁品内容'
    },
    { type: 'violent_bloody', message: '涉嫌发布暴恐血腥内容', user: '头像涉嫌发布暴恐血腥内容' },
    { type: 'other', message: '涉嫌发布其他违规内容', user: '投诉用户其它违规行为' }
] as const;

export type Subject = 'message' | 'user';

export const reasonsFor = (subject: Subject) => REASONS.map(reason => ({ type: reason.type, title: reason[subject] }));

/** Ids travel in one text. */
export const splitIds = (ids = '') => ids.split('_').filter(Boolean);

/** The part of a report that its subject decides. */
export const about = (
    subject: Subject,
    type: string,
    { user_id = '', avatar = '' }: Record<string, string>
): Pick<NewReport, 'report_source' | 'report_type' | 'metadata'> =>
    subject === 'message'
        ? { report_source: 'message', report_type: type, metadata: {} }
        : {
              report_source: type === 'other' ? 'user_behavior' : 'user_avatar',
              report_type: type,
              metadata: { report_user_id: user_id, report_user_avatar: avatar }
          };

/** The reported post, if the report tells of one that can be read. */
export function readPost(details?: string): ReportedPost | undefined {
    try {
        return JSON.parse(details ?? '').record ?? undefined;
    } catch {
        return undefined;
    }
}

const MENTION = /\{\{#(?:(?!"name").)*"name":\s*"([^"]*)"#\}\}/g;

/** A post's text in pieces, every second of which is the name of somebody mentioned. */
export const splitMentions = (content: string) => content.split(MENTION);
