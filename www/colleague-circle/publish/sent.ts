import type { CircleTopic, NewTopic } from '../api/records';
import { picturesOf, textOf } from '../topic/Body';

const linkOf = ({ content }: NewTopic | CircleTopic) => content.kind === 'quote' && content.quote.url;

/** Whether a post that the server has is the one that was sent. */
export function isSent(topic: CircleTopic, sent: NewTopic) {
    const pictures = picturesOf(topic);
    const ids = picturesOf(sent).map(({ mediaId }) => mediaId);
    const people = sent.remindWho.map(({ username }) => username);
    const link = linkOf(topic);

    return (
        topic.content.kind === sent.content.kind &&
        textOf(topic) === textOf(sent) &&
        // The server marks what is no address, and makes addresses of the pictures' ids.
        (link === false || link === linkOf(sent)) &&
        pictures.length === ids.length &&
        pictures.every(({ mediaId }, at) => mediaId.indexOf(ids[at]) >= 0) &&
        topic.remindWho.length === people.length &&
        topic.remindWho.every(({ username }) => people.indexOf(username) >= 0)
    );
}
