import { useMemo } from 'preact/hooks';

import { isRefusal } from '../../foundation/http';
import { usePaged } from '../../foundation/ui';
import { api, me, pictureOf } from '../api';
import { type Entry, ErrorCode, type LogAction } from '../api/records';
import { codeOf, tellFailure } from '../parts/failures';
import { now, readTime, type WallTime } from '../rules/time';

/** A comment or a line of the log, as the list shows it. */
export interface ShownEntry extends Pick<Entry, '_id' | 'type' | 'actionType' | 'memberId' | 'content'> {
    /** Tells entries apart that the page made itself and the server hasn't numbered yet. */
    key: string;
    name: string;
    post: string;
    picture?: string;
    time: WallTime;
    /** Name of the author whose comment this one answers. */
    answers?: string;
}

const PAGE = 20;

let made = 0;

function own(): Pick<ShownEntry, 'key' | 'memberId' | 'name' | 'post' | 'picture' | 'time'> {
    const { user_id, name, post, avatar } = me();

    return {
        key: `own ${++made}`,
        memberId: user_id,
        name,
        post,
        picture: pictureOf(avatar),
        time: now()
    };
}

async function loadEntries(scheduleId: string, start: number): Promise<ShownEntry[] | undefined> {
    const { commentAndLogs, attendees } = await api.entries(scheduleId, start, PAGE);

    return commentAndLogs?.map(entry => {
        const { name = '', post = '', avatar } = attendees?.[entry.memberId] ?? {};

        return {
            ...entry,
            key: entry._id,
            name,
            post,
            picture: pictureOf(avatar),
            time: readTime(entry.createTime),
            answers: entry.beRepliedMemberID ? attendees?.[entry.beRepliedMemberID]?.name : undefined
        };
    });
}

/** Others may have written since, which moves what is shown into the next page once more. */
const readable = (entries: ShownEntry[]) =>
    entries.filter(({ key, time }, at) => time && entries.findIndex(entry => entry.key === key) === at);

/** Comments and log, newest first. The server holds all that is shown, so their number is the place of the next page. */
export function useEntries(scheduleId: string) {
    const list = usePaged(
        skip =>
            loadEntries(scheduleId, skip).catch(error => {
                // That the schedule is gone is told by its own request.
                if (isRefusal(error, ErrorCode.SCHEDULE_GONE)) {
                    return undefined;
                }
                if (codeOf(error)) {
                    tellFailure(error, `请求日程评论信息出错${codeOf(error)}`);
                }
                throw error;
            }),
        PAGE
    );
    const items = useMemo(() => readable(list.items), [list.items]);
    const add = (entry: ShownEntry) => list.change(entries => [entry, ...entries]);

    return {
        list: { ...list, items },
        addLog: (actionType: LogAction, content = '') => add({ ...own(), _id: '', type: 'LOG', actionType, content }),
        addComment: ({ _id, content }: Entry, answers?: string) =>
            add({ ...own(), key: _id, _id, type: 'COMMENT', content, answers }),
        /** The user's own comment that isn't in the list yet. As long as no list has come, that can't be told. */
        async findNew({ content, beRepliedMemberID }: Pick<Entry, 'content' | 'beRepliedMemberID'>) {
            const { commentAndLogs = [] } = list.pages ? await api.entries(scheduleId, 0, PAGE) : {};

            return commentAndLogs.find(
                entry =>
                    entry.type === 'COMMENT' &&
                    entry.memberId === me().user_id &&
                    entry.content === content &&
                    (entry.beRepliedMemberID ?? '') === beRepliedMemberID &&
                    !items.some(({ _id }) => _id === entry._id)
            );
        },
        drop: (id: string) => list.change(entries => entries.filter(({ _id }) => _id !== id))
    };
}
