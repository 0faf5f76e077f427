/*
 * Draws one post of the feed with its foot, its likes and its comments. The outer component
 * redraws only for another id, while Card inside it reads the post from the store and follows its
 * changes. Taps on a comment and on the comment action both lead to the write function that the
 * feed passes in, along with the element that the writing belongs to.
 */
import { Component, Fragment } from 'preact';

import { Button, eachRow } from '../../foundation/ui';
import { myName } from '../accounts';
import type { CircleTopic, TopicReply } from '../api/records';
import { Age } from '../parts/Age';
import { Icon } from '../parts/Icon';
import { Name, Portrait } from '../parts/People';
import { t } from '../phrases';
import { Actions } from './Actions';
import { Body, CommentText } from './Body';
import { removeTopic } from './changes';
import { useTopic } from './store';
import { useReplyRow } from './useReplyRow';
import { tapReply, type Write } from './useWriting';

interface ReplyProps {
    reply: TopicReply;
    onTap(element: Element): void;
}

/**
 * The button has no content of its own, so its label speaks the name and the text. A tap hands on
 * the whole row rather than the button; the ref is filled by then, as the row must be on the page
 * to be tapped.
 */
function Reply({ reply: { _id, replier, beReplier, content }, onTap }: ReplyProps) {
    const row = useReplyRow(_id);

    return (
        <li ref={row}>
            <button
                type='button'
                class='cover-all'
                aria-label={`${replier.nickname}: ${content}`}
                onClick={() => onTap(row.current!)}
            />
            <Name person={replier} />
            {beReplier && (
                <>
                    {` ${t('home.content.reply')} `}
                    <Name person={beReplier} />
                </>
            )}
            {'\u00a0: '}
            <CommentText text={content} />
        </li>
    );
}

/** Who likes the post, and what people say about it. */
function Echo({ topic: { _id, favors, replies }, write }: { topic: CircleTopic; write: Write }) {
    // Either half may be missing. Card draws this only if at least one of them has entries, so the
    // box does not stand empty.
    return (
        <div class='echo'>
            {favors.length > 0 && (
                <p class='likes'>
                    <Icon name='heart' size={14} />
                    {favors.map(({ favorer }, at) => (
                        <Fragment key={favorer._id}>
                            {at > 0 && ', '}
                            <Name person={favorer} />
                        </Fragment>
                    ))}
                </p>
            )}
            {replies.length > 0 && (
                <ul class='replies'>
                    {eachRow(replies, reply => (
                        <Reply key={reply._id} reply={reply} onTap={element => tapReply(_id, reply, element, write)} />
                    ))}
                </ul>
            )}
        </div>
    );
}

/** What a new comment will follow. */
const lastWords = (actions: Element) => actions.closest('.topic')!.querySelector('.replies > li:last-child') ?? actions;

interface CardProps {
    id: string;
    write: Write;
}

/**
 * Expects the post to be in the store, as the destructuring fails without it. The delete button is
 * there only for the owner. For a new comment, the element is the last row of the comments: with a
 * and b there it is b, and with none it is the actions box itself.
 */
function Card({ id, write }: CardProps) {
    const topic = useTopic(id)!;
    const { owner, date, favors, replies } = topic;

    return (
        <>
            <Portrait person={owner} />
            <div class='topic-main'>
                <h2>
                    <Name person={owner} />
                </h2>
                <Body topic={topic} />
                <div class='topic-foot'>
                    <Age date={date} />
                    {owner.username === myName() && (
                        <Button class='small text-button' onClick={() => removeTopic(id)}>
                            {t('home.button.delete')}
                        </Button>
                    )}
                    <Actions topic={topic} onComment={actions => write({ topicId: id, element: lastWords(actions) })} />
                </div>
                {(favors.length > 0 || replies.length > 0) && <Echo topic={topic} write={write} />}
            </div>
        </>
    );
}

/** A post of the feed. It follows its own changes, so a list of hundreds is not drawn again for each new page. */
export class TopicCard extends Component<CardProps> {
    /**
     * A new write function alone does not get through: the card goes on with the one it had when
     * its id was last set. Whoever draws the feed must therefore pass a function that stays valid.
     * Changes that Card gets from the store are not held up by this.
     */
    override shouldComponentUpdate(next: CardProps) {
        return next.id !== this.props.id;
    }

    /**
     * The class topic is more than style: the search for the last comment climbs to it from the
     * actions and would fail without it.
     */
    override render() {
        return (
            <li class='topic'>
                <Card {...this.props} />
            </li>
        );
    }
}
