import { uploadFile } from '../../foundation/host/files';
import { pathOf, withQuery } from '../../foundation/page/address';
import { HttpClient } from '../client';
import { common, whenStarted } from '../start';
import type {
    FeedbackCategory,
    FeedbackDetail,
    FeedbackQuestion,
    FeedbackRecord,
    NewFeedback,
    QuestionCategory
} from './records';

/** As long without progress, an upload has failed. Milliseconds. */
const STALLED = 30_000;

const base = () => common.place(common.serverApiUrl.ploxen_api).replace(/\/$/, '');

/** Every address of this server tells whose phone asks. */
function joinQuery(path: string) {
    const { userInfo, deviceInfo } = common;

    return withQuery(`/external/feedbacks${path}`, {
        user_id: userInfo?.biz?.extension_id ?? '',
        app_version: deviceInfo?.product_version ?? '',
        hardware: deviceInfo?.platform ?? '',
        system_version: deviceInfo?.system_version ?? ''
    });
}

async function get<T>(path: string, data?: object) {
    await whenStarted();

    return new HttpClient(base()).get<T>(joinQuery(path), data);
}

async function post(path: string, data: object) {
    await whenStarted();

    return new HttpClient(base()).post(joinQuery(path), data);
}

/** Where the web view finds a stored picture. */
export const getFeedbackImageUrl = (reference: string) => base() + joinQuery(withQuery('/image', { url: reference }));

/** Stores a local picture and gives the reference under which the server knows it. */
export async function uploadImage(fileURL: string): Promise<string> {
    const control = new AbortController();
    let timer = 0;
    const wait = () => {
        clearTimeout(timer);
        timer = window.setTimeout(() => control.abort(), STALLED);
    };

    wait();
    try {
        const reply = await uploadFile(fileURL, base() + joinQuery('/image'), {
            headers: { 'X-QV-TOKEN': '$AuthToken$' },
            signal: control.signal,
            onProgress: wait
        });
        const [reference] = JSON.parse(reply).result.files;

        return reference || Promise.reject(new Error('The picture was not stored'));
    } finally {
        clearTimeout(timer);
    }
}

/** The operator's questions and answers, and what users write to him. */
export const feedbackApi = {
    questionCategory: () => get<QuestionCategory[]>('/question-category'),

    question: (page: Record<string, string | number>) => get<FeedbackQuestion[]>(withQuery('/question', page), page),

    getQuestionDetail: (id: string) => get<FeedbackQuestion>(pathOf`/question/${id}`),

    questionComments: (comment: { id: string; isOK: boolean }) => post('/question-comments', comment),

    userFeedbacks: () => get<FeedbackRecord[]>(''),

    getCategory: () => get<{ category_list?: FeedbackCategory[] }>('/options'),

    getCategoryList: ({ id }: FeedbackCategory) =>
        get<FeedbackCategory[]>(withQuery(pathOf`/category/${String(id)}`, { parentId: id })),

    createFeedback: (feedback: NewFeedback) => post('', feedback),

    getFeedbackDetail: (id: string) => get<FeedbackDetail>(pathOf`/${id}`)
};

/** The server of the portal's home keeps the categories' icons. */
export const iconAddress = (icon_url: string) =>
    `${common.place(common.serverApiUrl.ploxen_home_service_api)}fd_api${icon_url}`;
