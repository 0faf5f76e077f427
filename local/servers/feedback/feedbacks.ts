/*
 * Keeps feedback in memory in the order of arrival, each with the operator's answers. Writers
 * reach only their own entries through of and find, while answer searches everybody's. Texts and
 * pictures from both sides pass the same check in written before anything is stored, so a refused
 * body leaves the list as it was.
 */
import { type bodyOf, Refusal, text } from '../answer';
import type { Context } from '../context';
import type { Person } from '../people';
import { Status } from '../platform/status';
import { LIMITS } from './limits';
import { feedbackTypes } from './seed';

interface Reply {
    create_time: number;
    content: string;
    /** References of stored pictures, joined by ",". */
    urls: string;
}

interface Feedback extends Reply {
    id: number;
    /** Who alone may read it. */
    user_id: string;
    feedback_type: string;
    ext: { category_name: string };
}

type Body = ReturnType<typeof bodyOf>;

export class Feedbacks {
    readonly all: { feedback: Feedback; follow_list: Reply[] }[] = [];

    constructor(private readonly context: Context) {}

    create({ user_id }: Person, body: Body) {
        const type = feedbackTypes.find(({ name }) => name === body.type);
        // Searched within the type only, and compared as text, so 200 and "200" are the same.
        const category = type?.categories.find(({ id }) => String(id) === String(body.category_id));

        if (!type || !category) {
            throw new Refusal(Status.BAD_REQUEST, '反馈分类不存在');
        }
        // No method here removes an entry, so the length plus one is not yet taken.
        const id = this.all.length + 1;
        const about = { id, user_id, feedback_type: type.name, ext: { category_name: category.name } };

        this.all.push({ feedback: { ...about, ...this.written(body) }, follow_list: [] });

        return { id };
    }

    /** The newest comes first. */
    of({ user_id }: Person) {
        // filter has made a new array, so reverse leaves the order of all as it was.
        return this.all.filter(({ feedback }) => feedback.user_id === user_id).reverse();
    }

    find(person: Person, id: string) {
        // An id that belongs to somebody else fails just like one that does not exist.
        const found = this.of(person).find(({ feedback }) => String(feedback.id) === id);

        if (!found) {
            throw new Refusal(Status.NOT_FOUND, '反馈不存在');
        }

        return found;
    }

    /** The operator writes to whoever gave the feedback. */
    answer(id: string, body: Body) {
        const found = this.all.find(({ feedback }) => String(feedback.id) === id);

        // With an unknown id the argument is not evaluated either, so a bad body is not refused
        // then.
        found?.follow_list.push(this.written(body));

        return found;
    }

    private written(body: Body): Reply {
        const content = text(body.content);
        const urls = text(body.urls);
        // Splitting an empty string would give one empty reference instead of no pictures.
        const pictures = urls ? urls.split(',') : [];

        if (!content || content.length > LIMITS.text) {
            throw new Refusal(Status.BAD_REQUEST, `内容应为 1 到 ${LIMITS.text} 字`);
        }
        if (pictures.length > LIMITS.pictures || pictures.some(each => !this.context.media.find(each))) {
            throw new Refusal(Status.BAD_REQUEST, '图片不存在');
        }

        return { create_time: Date.now(), content, urls };
    }
}
