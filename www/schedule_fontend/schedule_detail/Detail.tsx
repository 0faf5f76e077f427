import { useState } from 'preact/hooks';
import { isRefusal } from '../../foundation/http';
import { once } from '../../foundation/http/lost';
import type { ScreenProps } from '../../foundation/nav';
import { pageParams } from '../../foundation/page/address';
import { alert, Button, choose, Header, PagedList } from '../../foundation/ui';
import { api, me } from '../api';
import { ErrorCode, type LogAction, type Schedule } from '../api/records';
import { typeName } from '../parts/Badge';
import { NO_NETWORK } from '../parts/failures';
import { Icon } from '../parts/Icon';
import { Waiting } from '../parts/loading';
import { leaveGone, useSchedule } from '../parts/useSchedule';
import { lastOpened, openEditor } from '../routes';
import { inviterOf } from '../rules/members';
import { actionsOf } from './actions';
import { CommentBar } from './CommentBar';
import { EntryRow } from './EntryRow';
import { Information } from './Information';
import { type ShownEntry, useEntries } from './useEntries';

interface ContentProps {
    schedule: Schedule;
    change(edit: (schedule: Schedule) => Schedule): void;
    entries: ReturnType<typeof useEntries>;
}

function Content({ schedule, change, entries }: ContentProps) {
    /** The comment bar is open, perhaps for an answer. */
    const [writing, setWriting] = useState<{ to?: ShownEntry }>();
    /** What was typed and not sent, by the comment that it answers. */
    const [drafts, setDrafts] = useState<Record<string, string>>({});
    const { list, addLog, addComment, drop } = entries;
    const { _id: scheduleId, isAccepted, sponsor } = schedule;
    const myId = me().user_id;
    const noun = typeName(schedule.type);
    const draft = writing?.to?._id ?? '';
    const count = (more: number) => change(known => ({ ...known, commentCount: known.commentCount + more }));
    const actions = actionsOf({
        schedule,
        change,
        addLog(action: LogAction, content?: string) {
            addLog(action, content);
            count(1);
        },
        reload: list.reload
    });

    function dropComment(id: string) {
        drop(id);
        count(-1);
    }

    async function send() {
        const to = writing?.to;
        const content = drafts[draft];
        const comment = {
            scheduleId,
            content,
            beRepliedMemberID: to?.memberId ?? '',
            ...(to && { beReplyCommentId: to._id })
        };

        try {
            const created = await once(
                comment,
                () => api.comment(comment),
                () => entries.findNew(comment)
            );

            addComment(created, to?.name);
            count(1);
            // Meanwhile the user may have written on, or to somebody else.
            setDrafts(known => (known[draft] === content ? { ...known, [draft]: '' } : known));
            setWriting(now => (now === writing ? undefined : now));
        } catch (error) {
            if (isRefusal(error, ErrorCode.SCHEDULE_GONE)) {
                leaveGone(scheduleId, error);
            } else if (to && isRefusal(error, ErrorCode.COMMENT_GONE)) {
                // What was typed stays, as a comment of its own.
                setDrafts(known => ({ ...known, '': known[draft] }));
                setWriting({});
                dropComment(to._id);
                alert('评论不存在');
            } else {
                actions.tell(error, '发表评论失败', NO_NETWORK);
            }
        }
    }

    async function removeComment({ _id }: ShownEntry) {
        if (await choose([{ text: '删除', value: true, danger: true }])) {
            try {
                await list.during(async () => {
                    await api.removeComment(_id).catch(error => {
                        // Removed on another phone, which is as good.
                        if (!isRefusal(error, ErrorCode.COMMENT_GONE)) {
                            throw error;
                        }
                    });
                    dropComment(_id);
                });
            } catch (error) {
                actions.tell(error, '删除评论失败', NO_NETWORK);
            }
        }
    }

    const tapOn = (entry: ShownEntry) =>
        isAccepted && entry.type === 'COMMENT'
            ? () => (entry.memberId === myId ? removeComment(entry) : setWriting({ to: entry }))
            : undefined;

    return (
        <div class='screen'>
            <Header title={`查看${noun}`} />
            {!isAccepted && (
                <div class='invitation'>
                    <p>
                        是否接受<bdi>{inviterOf(schedule, myId)}</bdi>的邀请
                    </p>
                    <Button kind='danger' onClick={() => void actions.refuse()}>
                        拒绝
                    </Button>
                    <Button class='accept' onClick={actions.accept}>
                        接受
                    </Button>
                </div>
            )}
            <div class='scroller'>
                <PagedList
                    list={list}
                    head={<Information schedule={schedule} actions={actions} />}
                    empty={<p class='no-comments'>暂无评论</p>}
                >
                    {entry => <EntryRow key={entry.key} entry={entry} noun={noun} onTap={tapOn(entry)} />}
                </PagedList>
            </div>
            {isAccepted && !writing && (
                <div class='bottom-bar'>
                    <button type='button' aria-label='评论' onClick={() => setWriting({})}>
                        <Icon name='comment' size={24} />
                    </button>
                    <button type='button' aria-label='编辑' onClick={() => openEditor(scheduleId)}>
                        <Icon name='edit' size={24} />
                    </button>
                    {sponsor === myId && (
                        <button type='button' aria-label='删除' onClick={actions.remove}>
                            <Icon name='remove' size={24} />
                        </button>
                    )}
                </div>
            )}
            {writing && (
                <CommentBar
                    text={drafts[draft] ?? ''}
                    onChange={text => setDrafts({ ...drafts, [draft]: text })}
                    to={writing.to?.name}
                    onSend={send}
                    onClose={() => setWriting(undefined)}
                />
            )}
        </div>
    );
}

/** One schedule. The app opens it by the address's fragment, the host from a message by the page's own parameters. */
export function Detail({ params }: ScreenProps) {
    const [id] = useState(() => params.scheduleID || pageParams().scheduleID || lastOpened());
    const { loaded, change } = useSchedule(id);
    // Asked for at once, not only when the schedule is there.
    const { list, ...others } = useEntries(id);
    const reload = async () => void (await Promise.all([loaded.reload(), list.reload()]));

    return loaded.value ? (
        <Content schedule={loaded.value} change={change} entries={{ ...others, list: { ...list, reload } }} />
    ) : (
        <>
            <Header title='' />
            <Waiting of={{ ...loaded, reload }} />
        </>
    );
}
