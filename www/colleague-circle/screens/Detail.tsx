/*
 * Shows a single post whole, with its likes and replies and a bar for writing a comment. The post
 * is loaded first and then read from the shared topic store, so changes made to it there show
 * here. Tapping a reply or the comment action sets the subject that the bar writes about. News of
 * a removal runs both ways: a load that finds the post gone tells the lists, and a removal told by
 * others closes the screen.
 */
import { useEffect, useState } from 'preact/hooks';

import { isRefusal, Refusal } from '../../foundation/http';
import { goBack, type ScreenProps, useClose, useHere, useReturn, useTitleBar } from '../../foundation/nav';
import { Button, eachRow, toast, useLoaded } from '../../foundation/ui';
import { myName } from '../accounts';
import { CircleStatus, type CircleTopic, type TopicReply } from '../api/records';
import { CommentBar } from '../parts/CommentBar';
import { Icon } from '../parts/Icon';
import { Name, Portrait } from '../parts/People';
import { Waiting } from '../parts/Waiting';
import { t } from '../phrases';
import { lastTopic } from '../routes';
import { timeDetail } from '../rules/time';
import { Actions } from '../topic/Actions';
import { Body, CommentText } from '../topic/Body';
import { removeTopic, renew } from '../topic/changes';
import { loadOne, tellLists, useListChanges, useTopic } from '../topic/store';
import { useReplyRow } from '../topic/useReplyRow';
import { tapReply, useWriting, type Write } from '../topic/useWriting';

function Reply({ reply, onTap }: { reply: TopicReply; onTap(element: Element): void }) {
    const { replier, beReplier, content, date } = reply;
    // One ref serves two ends: useReplyRow works with it, and a tap hands on the whole row instead
    // of the button that was pressed.
    const row = useReplyRow(reply._id);

    return (
        <li ref={row} class='full-reply'>
            <button
                type='button'
                class='cover-all'
                aria-label={`${replier.nickname}: ${content}`}
                onClick={() => onTap(row.current!)}
            />
            <Portrait person={replier} />
            <div>
                <p class='reply-head'>
                    <Name person={replier} />
                    <time>{timeDetail(date)}</time>
                </p>
                {beReplier && (
                    <>
                        {t('home.content.reply')} <Name person={beReplier} />
                        {'\u00a0: '}
                    </>
                )}
                <CommentText text={content} />
            </div>
        </li>
    );
}

interface PostProps {
    topic: CircleTopic;
    write: Write;
}

function Post({ topic, write }: PostProps) {
    const { _id, owner, date, favors, replies } = topic;

    // Delete is offered where the owner's username is that of the user. The block for likes and
    // replies is left out when there are none of either, so no empty frame remains.
    return (
        <article class='topic whole'>
            <Portrait person={owner} />
            <div class='topic-main'>
                <h2>
                    <Name person={owner} />
                </h2>
                <Body topic={topic} whole />
                <div class='topic-foot'>
                    <time>{timeDetail(date)}</time>
                    {owner.username === myName() && (
                        <Button class='small text-button' onClick={() => removeTopic(_id)}>
                            {t('home.button.delete')}
                        </Button>
                    )}
                    <Actions topic={topic} onComment={element => write({ topicId: _id, element })} />
                </div>
            </div>
            {(favors.length > 0 || replies.length > 0) && (
                <div class='echo'>
                    {favors.length > 0 && (
                        <div class='likers'>
                            <Icon name='heart' size={16} />
                            {eachRow(favors, ({ favorer }) => (
                                <Portrait key={favorer._id} person={favorer} />
                            ))}
                        </div>
                    )}
                    {replies.length > 0 && (
                        <ul class='replies'>
                            {eachRow(replies, reply => (
                                <Reply
                                    key={reply._id}
                                    reply={reply}
                                    onTap={element => tapReply(_id, reply, element, write)}
                                />
                            ))}
                        </ul>
                    )}
                </div>
            )}
        </article>
    );
}

function Loaded({ id }: { id: string }) {
    // Detail draws this once its load has succeeded, and the assertion relies on that.
    const topic = useTopic(id)!;
    const { write, bar } = useWriting();
    // The subject is taken out because it is also the key: with another subject Preact builds a
    // new bar, so the state of the old one isn't carried over.
    const { subject, ...rest } = bar(id);

    return (
        <div class='screen'>
            <div class='scroller feed'>
                <Post topic={topic} write={write} />
            </div>
            <CommentBar key={subject} subject={subject} {...rest} onBack={goBack} />
        </div>
    );
}

/** One post, with everything that was said about it. */
export function Detail({ params }: ScreenProps) {
    // Settled at the first drawing, so the screen stays with its post even if lastTopic changes.
    // It may be empty, which the load and the effect below deal with.
    const [id] = useState(() => params.id || lastTopic());
    const close = useClose();
    const isHere = useHere();
    const loaded = useLoaded(async () => {
        // Fails like a post that is gone, without asking the server. The lists aren't told, as
        // there is no id to remove.
        if (!id) {
            throw new Refusal(CircleStatus.TOPIC_NOT_EXIST);
        }

        return loadOne(id).catch(error => {
            // The lists below show it still.
            if (isRefusal(error, CircleStatus.TOPIC_NOT_EXIST)) {
                tellLists({ removed: id });
            }
            // Passed on after the lists are told, so that the load still counts as failed and the
            // screen says so.
            throw error;
        });
    });

    useTitleBar({ title: t('detail.title') });
    useReturn(() => {
        if (isHere()) {
            // A post on show is renewed in place. If the load had failed, coming back is another
            // chance for it.
            loaded.value ? renew(id) : loaded.reload();
        }
    });
    useListChanges(news => {
        // Needs a loaded post: when the first load finds it gone, the news sent above would
        // otherwise close the screen before the user could read why.
        if (loaded.value && 'removed' in news && news.removed === id) {
            close();
        }
    });
    // The id stays the same while the screen lives, so the notice comes once.
    useEffect(() => {
        if (!id) {
            toast(t('home.message.notExist'));
        }
    }, [id]);

    // With an empty id the load can't succeed, so what is drawn after it has a real one.
    return loaded.value ? <Loaded id={id} /> : <Waiting of={loaded} failed={t('detail.message.getDetailFailed')} />;
}
