/*
 * Draws one row of a schedule's entries, which is either a comment or a log line. EntryRow lays
 * out picture, name, post and time, and leaves the sentence to Content. Content goes by
 * actionType: without one the text stands as a comment, with one the words come from ACTIONS.
 */
import { shortMarks } from '../../foundation/phrases/marks';
import { Avatar } from '../../foundation/ui';
import type { LogAction } from '../api/records';
import { dateTimeText } from '../rules/time';
import type { ShownEntry } from './useEntries';

/** What somebody did, and the words before the reason or result. */
const ACTIONS: Record<LogAction, (noun: string) => [deed: string, rest: string]> = {
    ACCEPT: noun => ['接受', `了${noun}邀请`],
    // The words end in a colon because the reason follows them; ACCEPT and RESTART are logged
    // without content and so end without one.
    REFUSE: noun => ['拒绝', `了${noun}邀请，原因：`],
    COMPLETE: noun => ['完成', `了${noun}，结果：`],
    RESTART: noun => ['重启', `了${noun}`]
};

function Content({ entry: { actionType, answers, ...entry }, noun }: { entry: ShownEntry; noun: string }) {
    const content = shortMarks(entry.content ?? '');

    if (!actionType) {
        // Each bdi keeps right-to-left text in a name or comment from reordering the @ and the
        // colon beside it.
        return (
            <p>
                {answers && (
                    <b class='answers'>
                        @<bdi>{answers}</bdi>:{' '}
                    </b>
                )}
                <bdi>{content}</bdi>
            </p>
        );
    }
    // The return above leaves only a LogAction here, so the lookup has a row. COMPLETE with the
    // noun 任务 gives 完成 and 了任务，结果：, and the content comes after them.
    const [deed, rest] = ACTIONS[actionType](noun);

    return (
        <p>
            <b class={`deed ${actionType.toLowerCase()}`}>{deed}</b>
            {rest}
            <bdi>{content}</bdi>
        </p>
    );
}

interface EntryRowProps {
    entry: ShownEntry;
    /** What the schedule is called. */
    noun: string;
    /** Without it the entry takes no tap. */
    onTap?(): void;
}

export function EntryRow({ entry, noun, onTap }: EntryRowProps) {
    const content = (
        <>
            <Avatar name={entry.name} src={entry.picture} />
            <span class='entry-text'>
                <b class='one-line'>{entry.name}</b>
                <small>
                    {entry.post && <bdi>{entry.post}</bdi>} <time>{dateTimeText(entry.time)}</time>
                </small>
                <Content entry={entry} noun={noun} />
            </span>
        </>
    );

    // The same content goes into a real button only when there is something to tap, so a plain
    // entry takes no keyboard focus.
    return (
        <li>
            {onTap ? (
                <button type='button' class='entry' onClick={onTap}>
                    {content}
                </button>
            ) : (
                <div class='entry'>{content}</div>
            )}
        </li>
    );
}
