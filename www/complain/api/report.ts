import { pathOf, withQuery } from '../../foundation/page/address';
import { HttpClient } from '../client';
import { whenStarted } from '../start';
import type { NewReport, ReportDetail } from './records';

const client = () => whenStarted().then(({ apiUrl }) => new HttpClient(apiUrl));

/** The platform's service for reports of messages, people and posts. */
export const reportApi = {
    /** The names of the types, in the language that stands alone in the query. */
    getReportTypeList: async (locale: string) =>
        (await client()).get<Record<string, string>>(`/reports/report-type?${encodeURIComponent(locale)}`),

    getMessageReports: async (filter: Record<string, string>) =>
        (await client()).get<ReportDetail[]>(withQuery('/reports', filter), filter),

    getReportDetail: async (id: string) => (await client()).get<ReportDetail>(pathOf`/reports/${id}`),

    createMessageReports: async (report: NewReport) => (await client()).post('/reports', report)
};
