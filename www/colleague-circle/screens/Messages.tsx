/*
 * Lists notices in up to two paged lists that share one component. Unless params.read is set, the
 * unread ones come first, and the button at their foot stores the id of the last of them in older.
 * That makes the second list appear and begin after that id. With params.read the second list
 * stands alone and begins at the start. Clearing puts the empty text in place of both.
 */
import type { ComponentChildren } from 'preact';
import { useState } from 'preact/hooks';

import { orMade } from '../../foundation/http/lost';
import { type ScreenProps, useTitleBar } from '../../foundation/nav';
import { Avatar, confirm, Empty, eachRow, Photo, toast, usePaged } from '../../foundation/ui';
import { client, PAGE } from '../api';
import type { CircleMessage } from '../api/records';
import { beginningOf, FaceText } from '../faces/FaceText';
import { transformTag } from '../faces/text';
import { Age } from '../parts/Age';
import { Icon } from '../parts/Icon';
import { ListFoot } from '../parts/ListFoot';
import { t } from '../phrases';
import { openTopic } from '../routes';
import { LinkIcon } from '../topic/Body';

/** What the post is about that somebody did something to. */
function Digest({ topicContent }: CircleMessage) {
    // A notice without topicContent leaves all three undefined, and nothing is drawn.
    const { text, img, icon } = topicContent ?? {};

    // The first that is there wins: a post with both text and a picture shows only its text here.
    if (text) {
        return (
            <span class='digest'>
                <FaceText text={transformTag(text)} />
            </span>
        );
    }
    if (img) {
        return (
            <Photo class='digest' src={img}>
                <span class='link-icon'>
                    <Icon name='picture' size={22} />
                </span>
            </Photo>
        );
    }

    return icon ? <LinkIcon icon={icon} /> : null;
}

/**
 * Kinds other than a mention and a favor are shown by their text. Missing or empty text is
 * replaced by the word none.
 */
function Deed({ kind, producerContent }: CircleMessage) {
    switch (kind) {
        case 'mention':
            return <>{t('message.content.mentionedMe')}</>;
        case 'favor':
            return <Icon name='heart' size={18} />;
        default:
            return <FaceText text={beginningOf(producerContent || 'none')} />;
    }
}

/**
 * The producer may be missing: the name is then blank, and a tap still opens the post.
 */
const Message = ({ message }: { message: CircleMessage }) => {
    const { topicId, producer, date } = message;

    return (
        <li>
            <button type='button' class='message' onClick={() => openTopic(topicId)}>
                <Avatar name={producer?.nickname ?? ''} src={producer?.avatar} />
                <span class='message-main'>
                    <b>{producer?.nickname}</b>
                    <span class='two-lines'>
                        <Deed {...message} />
                    </span>
                    <Age date={date} />
                </span>
                <Digest {...message} />
            </button>
        </li>
    );
};

interface PagesProps {
    /**
     * Gets the id of the notice that the wanted page follows.
     */
    ask(last: string): Promise<CircleMessage[]>;
    /** The notice after which they begin. */
    after?: string;
    /** What stands below the last one, or in place of all. */
    end(last?: CircleMessage): ComponentChildren;
}

function Pages({ ask, after = '', end }: PagesProps) {
    // Pages are found by id, so the first argument is ignored. With after set to m7 the first page
    // asks for what follows m7; if that page ends with m9, the next one asks with m9.
    const list = usePaged<CircleMessage>((_, last) => ask(last?._id ?? after), PAGE);
    const { items } = list;
    // Worked out once for both uses below. With no items the index is -1, and end gets undefined.
    const foot = end(items[items.length - 1]);

    return (
        <>
            {items.length > 0 && (
                <ul>{eachRow(items, message => message._id && <Message key={message._id} message={message} />)}</ul>
            )}
            <ListFoot list={list} failed={t('message.message.loadingFailed')} empty={foot} end={foot} />
        </>
    );
}

/** What others did to the user's posts: what is new first and the older ones on a tap, or the older ones alone. */
export function Messages({ params }: ScreenProps) {
    // Undefined means that the older list is not wanted yet, while an empty string means from the
    // start. Hence the checks against undefined below: a plain truth test would hide the list in
    // the second case.
    const [older, showOlder] = useState(params.read ? '' : undefined);
    const [isCleared, setCleared] = useState(false);

    async function clear() {
        const { ok, cancel } = { ok: t('message.button.ok'), cancel: t('message.button.cancel') };

        // Any falsy answer leaves everything as it was.
        if (await confirm(t('message.message.title'), { ok, cancel, danger: true })) {
            try {
                // The second function tells whether the deletion took effect: no unread notice may
                // be left, and the full list must be empty from its start. The list is asked for
                // only when the count is zero.
                await orMade(
                    client.deleteMsg(),
                    async () => !(await client.getNewMsgCount()).numberOfUnread && !(await client.getAllmsg('')).length
                );
                setCleared(true);
            } catch {
                toast(t('message.message.clearFailed'), 'error');
            }
        }
    }

    useTitleBar({
        title: t('message.title'),
        right: [{ title: t('message.button.clear'), hook: 'clearMessage', onTap: clear }]
    });

    // Leaving here unmounts both lists along with the pages they hold. The hooks stand above,
    // since they must run at each drawing.
    if (isCleared) {
        return (
            <div class='messages'>
                <Empty text={t('message.content.noData')} />
            </div>
        );
    }

    // The button goes once older is set. With no unread notice, a tap sets older to an empty
    // string. If the older list then has nothing, the empty text appears; if it began after an id,
    // the closing line appears instead, because there are notices above it.
    return (
        <div class='messages'>
            {!params.read && (
                <Pages
                    ask={client.msgUnreaded}
                    end={last =>
                        older === undefined && (
                            <button type='button' class='more' onClick={() => showOlder(last?._id ?? '')}>
                                {t('message.content.more')}
                            </button>
                        )
                    }
                />
            )}
            {older !== undefined && (
                <Pages
                    ask={client.getAllmsg}
                    after={older}
                    end={last =>
                        last || older ? (
                            <p class='list-end'>{t('component.loadmore.noData')}</p>
                        ) : (
                            <Empty text={t('message.content.noData')} />
                        )
                    }
                />
            )}
        </div>
    );
}
