/*
 * Carries out what a user does to a post: liking it, commenting, deleting a comment or the whole
 * post. Each action asks the server through `client` and puts the outcome into the shared store,
 * where `change` and `attempt` redraw whatever watches the post and tellLists informs the lists.
 * Failed requests are caught here and reported in a toast. When liking or commenting is refused
 * because the post is gone, the post also leaves the lists.
 */
import { isRefusal } from '../../foundation/http';
import { once, orMade } from '../../foundation/http/lost';
import { DOUBLE_TAP } from '../../foundation/page/taps';
import { confirm, toast } from '../../foundation/ui';
import { me } from '../accounts';
import { client } from '../api';
import { CircleStatus, type CircleTopic, type NewReply, type TopicReply } from '../api/records';
import { t } from '../phrases';
import { attempt, change, loadOne, tellLists, topicOf } from './store';

export const isLiked = ({ favors }: CircleTopic, account = me()._id) =>
    favors.some(({ favorer }) => favorer._id === account);

/** Somebody deleted it: every list forgets it. */
function dropGone(id: string) {
    toast(t('home.message.notExist'), 'error');
    tellLists({ removed: id });
}

/** For who comes back to a post. */
export const renew = (id: string) =>
    loadOne(id).catch(error => isRefusal(error, CircleStatus.TOPIC_NOT_EXIST) && dropGone(id));

const waiting = new Set<string>();

/** Shows at once, and is taken back when the server doesn't agree. */
export async function setLike(id: string) {
    const before = topicOf(id);

    // The store holds a single attempt per post, so a second one would replace the first while
    // that still waits.
    if (!before || waiting.has(id)) {
        return;
    }
    const { _id, nickname, avatar } = me();
    const liked = isLiked(before);
    // Runs on every read while the attempt lasts and once more on success, so it must give the
    // same result however often it is applied. It goes by `liked` from before the tap and removes
    // one's own like before adding it: a post loaded meanwhile that already has the like doesn't
    // get a second.
    const turned = (topic: CircleTopic) => {
        const others = topic.favors.filter(({ favorer }) => favorer._id !== _id);

        return { ...topic, favors: liked ? others : [...others, { favorer: { _id, nickname, avatar } }] };
    };
    // With `liked` false, a post that the server already shows as liked gives true, and no request
    // is sent that would turn it back.
    const isTurned = async () => isLiked(await client.getTopicById(id), _id) !== liked;

    waiting.add(id);
    try {
        await attempt(id, turned, async () => {
            // The server only turns a like round, and another phone may have done so.
            if (!(await isTurned())) {
                await orMade(client.favorTopic(_id, id), isTurned);
            }
        });
    } catch (error) {
        if (isRefusal(error, CircleStatus.TOPIC_NOT_EXIST)) {
            dropGone(id);
        } else {
            toast(t(liked ? 'home.message.cancelLikeFailed' : 'home.message.likeFailed'), 'error');
        }
    } finally {
        // The second tap of a double tap would take it back.
        setTimeout(() => waiting.delete(id), DOUBLE_TAP);
    }
}

let lastWritten = '';

/** Brings the comment that was just written into sight, once. Screens below have its row, too. */
export function showNew(reply: string, row: Element) {
    if (reply === lastWritten && row.closest('.page.current')) {
        lastWritten = '';
        row.scrollIntoView({ block: 'nearest', behavior: 'smooth' });
    }
}

/** Writes under a post, or answers one of its comments. Tells why it failed, and whether the text was taken. */
export async function sendComment(id: string, content: string, answered?: TopicReply) {
    if (!content.trim()) {
        toast(t('home.message.commentCantEmpty'));

        return false;
    }
    const { _id, nickname, avatar } = me();
    // Ids from before sending. When the same text is written twice, they keep `find` from taking
    // the first comment for the second.
    const known = topicOf(id)?.replies.map(reply => reply._id) ?? [];

    const find = async () =>
        (await loadOne(id)).replies.find(
            reply =>
                known.indexOf(reply._id) < 0 &&
                reply.replier._id === _id &&
                reply.beReplier?._id === answered?.replier._id &&
                reply.content === content
        );

    try {
        const reply = await once<Pick<NewReply, '_id' | 'content' | 'date'>>(
            [_id, id, answered?._id, content],
            () =>
                answered
                    ? client.replyTopicToSomeone(_id, id, answered._id, content)
                    : client.replyTopic(_id, id, content),
            find
        );

        // Has to be set before `change`, whose redraw brings the new row, and that row's layout
        // effect asks showNew for this id.
        lastWritten = reply._id;
        change(id, topic => ({
            ...topic,
            replies: [
                // The post may have been loaded anew meanwhile.
                ...topic.replies.filter(each => each._id !== reply._id),
                {
                    ...reply,
                    kind: answered ? 'reply' : 'comment',
                    replier: { _id, nickname, avatar },
                    beReplier: answered?.replier
                }
            ]
        }));

        return true;
    } catch (error) {
        if (isRefusal(error, CircleStatus.TOPIC_NOT_EXIST)) {
            dropGone(id);
        } else if (answered && isRefusal(error, CircleStatus.REPLY_NOT_EXIST)) {
            toast(t('home.message.commentNotExist'), 'error');
            // Has to come before false is returned: onSend in useWriting then looks into the
            // store, and only if the answered comment is gone does it keep the text as a draft of
            // a separate comment.
            dropReply(id, answered._id);
        } else {
            toast(t('home.message.commentFailed'), 'error');
        }

        return false;
    }
}

/**
 * `change` also marks the post as changed, so an answer asked for earlier is loaded again instead
 * of bringing the comment back.
 */
const dropReply = (id: string, reply: string) =>
    change(id, topic => ({ ...topic, replies: topic.replies.filter(({ _id }) => _id !== reply) }));

export async function removeReply(id: string, reply: string) {
    try {
        await orMade(
            client.delReply(id, reply),
            async () => !(await client.getTopicById(id)).replies.some(({ _id }) => _id === reply)
        );
        dropReply(id, reply);
    } catch {
        toast(t('home.message.deleteFailed'), 'error');
    }
}

/** Asks first. */
export async function removeTopic(id: string) {
    const sure = await confirm(t('home.deleteTopic.message'), {
        ok: t('home.deleteTopic.delete'),
        cancel: t('home.deleteTopic.cancel'),
        danger: true
    });

    if (!sure) {
        return;
    }
    try {
        // The caught reason becomes a value to examine. A post that still loads, or a lost
        // connection, gives false; only the refusal proves the deletion.
        await orMade(client.removeTopic(id), async () =>
            isRefusal(await client.getTopicById(id).catch(reason => reason), CircleStatus.TOPIC_NOT_EXIST)
        );
        toast(t('home.message.deleteSuccess'), 'success');
        tellLists({ removed: id });
    } catch {
        toast(t('home.message.deleteFailed'), 'error');
    }
}
