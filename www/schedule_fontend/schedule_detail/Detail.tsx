/*
 * Shows one schedule with its comments and logs, and lets the user answer the invitation, comment,
 * edit or delete. Detail asks for the schedule and the entries side by side and joins their
 * reloading, so that both are refreshed together; Content is drawn once the schedule is there.
 * Content changes the list of entries and the schedule's commentCount in step: an added log or
 * comment counts one up, a dropped comment one down. Requests to add or remove a comment carry a
 * way to find out what became of them if the answer is lost.
 */
import { useState } from 'preact/hooks';
import { isRefusal, isUnanswered } from '../../foundation/http';
import { once, orMade } from '../../foundation/http/lost';
import { type ScreenProps, useHere, useReturn } from '../../foundation/nav';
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
import { CommentBar, keepDraft } from './CommentBar';
import { EntryRow } from './EntryRow';
import { Information } from './Information';
import { type ShownEntry, useEntries } from './useEntries';

interface ContentProps {
    schedule: Schedule;
    change: ReturnType<typeof useSchedule>['change'];
    /**
     * Its list is the joined one made in Detail, so renewing it renews the schedule too.
     */
    entries: ReturnType<typeof useEntries>;
}

function Content({ schedule, change, entries }: ContentProps) {
    /** The comment bar is open, perhaps for an answer. */
    const [writing, setWriting] = useState<{ to?: ShownEntry }>();
    const { list, addLog, addComment, drop } = entries;
    const { _id: scheduleId, isAccepted, sponsor } = schedule;
    const myId = me().user_id;
    const noun = typeName(schedule.type);
    // Names the draft and is the key of the bar: the answered comment's id, or else the
    // schedule's. Going from one comment to another therefore mounts a new bar, which reads the
    // draft of its own subject.
    const subject = writing?.to?._id ?? scheduleId;
    // Counts from the known schedule and not from the rendered one, so a log and a comment in
    // quick succession take 3 to 5.
    const count = (more: number) => change(known => ({ ...known, commentCount: known.commentCount + more }));
    // The actions get an addLog that also counts, because logs are entries of the same list and
    // belong to commentCount.
    const actions = actionsOf({
        schedule,
        change,
        addLog(action: LogAction, content?: string) {
            addLog(action, content);
            count(1);
        },
        reload: list.renew
    });

    // Called once the server has removed the comment or has said that it is gone, not in advance.
    function dropComment(id: string) {
        drop(id);
        count(-1);
    }

    async function send(content: string) {
        // Stays the comment that was answered when sending began, even if the user turns to
        // another one during the request.
        const to = writing?.to;
        // A comment of its own has an empty beRepliedMemberID and lacks beReplyCommentId
        // altogether; an answer has both.
        const comment = {
            scheduleId,
            content,
            beRepliedMemberID: to?.memberId ?? '',
            ...(to && { beReplyCommentId: to._id })
        };

        try {
            // The same object is sent and searched for, so findNew looks for exactly what the
            // request carried.
            const created = await once(
                comment,
                () => api.comment(comment),
                () => entries.findNew(comment)
            );

            addComment(created, to?.name);
            count(1);
            // Meanwhile the user may be writing to somebody else.
            setWriting(now => (now === writing ? undefined : now));

            return true;
        } catch (error) {
            if (to && isRefusal(error, ErrorCode.COMMENT_GONE)) {
                // What was typed stays, as a comment of its own.
                keepDraft(scheduleId, content);
                // Opens a bar with the schedule's id as its key. It reads its draft when it
                // mounts, so the text must have been kept under that id by then.
                setWriting({});
                // The answered comment no longer exists on the server, so it leaves the list and
                // the count here as well.
                dropComment(to._id);
                alert('评论不存在');

                // Nothing was posted, but the text lives on as the schedule's draft. With false,
                // the old bar would store it a second time under the comment that is gone.
                return true;
            }
            if (isRefusal(error, ErrorCode.SCHEDULE_GONE)) {
                leaveGone(scheduleId, error);
            } else {
                actions.tell(error, '发表评论失败', NO_NETWORK);
            }

            // Makes the bar put the text back as a draft, unless something new was typed for the
            // same subject.
            return false;
        }
    }

    async function removeComment({ _id }: ShownEntry) {
        const isGone = (error: unknown) => isRefusal(error, ErrorCode.COMMENT_GONE);

        if (await choose([{ text: '删除', value: true, danger: true }])) {
            try {
                // A refusal because the comment is gone counts as done. After a lost answer the
                // second request decides: success or the same refusal means removed, another
                // failure gives false. The row is dropped only after that, so it stays if removing
                // failed.
                await list.during(async () => {
                    // Gone on another phone is as good. Whether a lost answer said so, only a second request tells.
                    await orMade(
                        api.removeComment(_id),
                        error =>
                            isGone(error) || (isUnanswered(error) && api.removeComment(_id).then(() => true, isGone))
                    );
                    dropComment(_id);
                });
            } catch (error) {
                actions.tell(error, '删除评论失败', NO_NETWORK);
            }
        }
    }

    // Logs do not react to taps, nor does anything before the invitation is accepted. The user's
    // own comment offers deletion, somebody else's opens the bar for an answer.
    const tapOn = (entry: ShownEntry) =>
        isAccepted && entry.type === 'COMMENT'
            ? () => (entry.memberId === myId ? removeComment(entry) : setWriting({ to: entry }))
            : undefined;

    // Until the invitation is accepted, its two buttons take the place of the bottom bar. Later
    // that bar gives way to the comment bar while something is written, and only the sponsor finds
    // the delete button in it.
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
                    key={subject}
                    subject={subject}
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
    // Fixed at the first render, so a later change of the address or of lastOpened does not swap
    // the schedule under an open screen. An empty parameter counts as none and falls through to
    // the next source.
    const [id] = useState(() => params.scheduleID || pageParams().scheduleID || lastOpened());
    const { loaded, change } = useSchedule(id);
    // Asked for at once, not only when the schedule is there.
    const { list, ...others } = useEntries(id);
    const isHere = useHere();
    // Keeps the rest of the list as it is and replaces only the two ways to load it again.
    const both = {
        ...list,
        // Both requests start together, and the promise rejects if either of them does.
        reload: async () => void (await Promise.all([loaded.reload(), list.reload()])),
        renew: async () => void (await Promise.all([loaded.renew(), list.renew()]))
    };

    // Renews only while this screen is the one in front, not when another one lies over it.
    useReturn(() => isHere() && both.renew());

    // Trying again from the waiting page reloads the entries too, since their request may have
    // failed along with the schedule's.
    return loaded.value ? (
        <Content schedule={loaded.value} change={change} entries={{ ...others, list: both }} />
    ) : (
        <>
            <Header title='' />
            <Waiting of={{ ...loaded, reload: both.reload }} />
        </>
    );
}
