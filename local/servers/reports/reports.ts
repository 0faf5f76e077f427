/*
 * Keeps the reports in memory, refuses new ones that lack what their kind needs, and shows a
 * person just the own ones. typeNames gives the labels of the report types, and create takes its
 * valid types from the same table. Reading goes through of, on which find builds, so the ownership
 * rule stands in one place.
 */
import { type bodyOf, Refusal, text, texts } from '../answer';
import type { Context } from '../context';
import { LIMITS } from '../feedback/limits';
import type { Person } from '../people';
import { Status } from '../platform/status';
import { messages } from './messages';
import { seededReports } from './seed';

export interface Report {
    report_id: string;
    /** Who alone may read it. */
    reporter: string;
    report_source: string;
    report_type: string;
    messages: { id: string; text: string }[];
    metadata: Record<string, unknown>;
    reporter_remarks: string;
    reporter_screenshots: string[];
}

const SOURCES = ['message', 'user_avatar', 'user_behavior'];

/**
 * Both languages need the same keys: create checks a type against zh-cn alone, so a type added
 * just to en-us would be refused.
 */
const NAMES: Record<string, Record<string, string>> = {
    'zh-cn': {
        pornography: '色情',
        fraud: '欺诈',
        gambling: '赌博',
        politically_related: '政治反动',
        rumor: '谣言',
        crime_contraband: '违法犯罪及违禁品',
        violent_bloody: '暴恐血腥',
        other: '其他违规'
    },
    'en-us': {
        pornography: 'Pornography',
        fraud: 'Fraud',
        gambling: 'Gambling',
        politically_related: 'Political extremism',
        rumor: 'Rumours',
        crime_contraband: 'Crime and contraband',
        violent_bloody: 'Violence',
        other: 'Other violations'
    }
};

/** The language stands in the query as a bare name. */
export const typeNames = (query: Record<string, unknown>) =>
    NAMES[Object.keys(query).find(name => Object.hasOwn(NAMES, name)) ?? 'zh-cn'];

export class Reports {
    /**
     * A deep copy of the seed, so reports added in one instance don't reach seededReports.
     */
    readonly all: Report[] = structuredClone(seededReports);

    constructor(private readonly context: Context) {}

    /**
     * The report is built first and stored last; each Refusal is thrown before the push, so a
     * refused one leaves no trace.
     */
    create({ user_id }: Person, body: ReturnType<typeof bodyOf>) {
        // Ids count up from the length: two seeded reports make the first new one '3'. Removing
        // from the list would make ids repeat.
        const report = {
            report_id: String(this.all.length + 1),
            reporter: user_id,
            report_source: text(body.report_source),
            report_type: text(body.report_type),
            messages: texts(body.delivery_ids).map(id => messages.find(each => each.id === id) ?? { id, text: '' }),
            metadata: (body.metadata as Report['metadata'] | undefined) ?? {},
            reporter_remarks: text(body.remarks),
            reporter_screenshots: texts(body.screenshots)
        };
        const { report_source: source, reporter_remarks: remarks, reporter_screenshots: pictures } = report;

        if (!SOURCES.includes(source) || !Object.hasOwn(NAMES['zh-cn'], report.report_type)) {
            throw new Refusal(Status.BAD_REQUEST, '投诉类型不存在');
        }
        // A report of messages needs at least one of them; the other sources need report_user_id
        // in the metadata.
        if (source === 'message' ? !report.messages.length : !text(report.metadata.report_user_id)) {
            throw new Refusal(Status.BAD_REQUEST, '请选择投诉对象');
        }
        if (!remarks || remarks.length > LIMITS.text) {
            throw new Refusal(Status.BAD_REQUEST, `投诉内容应为 1 到 ${LIMITS.text} 字`);
        }
        if (pictures.length > LIMITS.pictures || pictures.some(id => !this.context.media.find(id))) {
            throw new Refusal(Status.BAD_REQUEST, '图片不存在');
        }
        this.all.push(report);

        return { report_id: report.report_id };
    }

    of({ user_id }: Person) {
        return this.all.filter(({ reporter }) => reporter === user_id);
    }

    /**
     * Somebody else's report gives the same NOT_FOUND as a missing id.
     */
    find(person: Person, id: string) {
        const report = this.of(person).find(({ report_id }) => report_id === id);

        if (!report) {
            throw new Refusal(Status.NOT_FOUND, '举报不存在');
        }

        return report;
    }
}
