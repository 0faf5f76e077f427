import type { ComponentChildren } from 'preact';
import { useState } from 'preact/hooks';

import { type ScreenProps, useTitleBar } from '../../foundation/nav';
import { Avatar, confirm, Empty, Failed, ListEnd, Loading, toast, usePaged } from '../../foundation/ui';
import { api, PAGE } from '../api';
import type { CircleMessage } from '../api/records';
import { FaceText } from '../faces/FaceText';
import { withoutTags } from '../faces/text';
import { Icon } from '../parts/Icon';
import { t } from '../phrases';
import { openTopic } from '../routes';
import { agoText } from '../rules/time';
import { LinkIcon } from '../topic/Body';

/** What the post is about that somebody did something to. */
function Digest({ topicContent: { text, img, icon } }: CircleMessage) {
    if (text) {
        return (
            <span class='digest'>
                <FaceText text={withoutTags(text)} />
            </span>
        );
    }
    if (img) {
        return <img class='digest' src={img} alt='' />;
    }

    return icon ? <LinkIcon icon={icon} /> : null;
}

function Deed({ kind, producerContent }: CircleMessage) {
    switch (kind) {
        case 'mention':
            return <>{t('message.content.mentionedMe')}</>;
        case 'favor':
            return <Icon name='heart' size={18} />;
        default:
            return <FaceText text={producerContent || 'none'} />;
    }
}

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
                    <time>{agoText(date)}</time>
                </span>
                <Digest {...message} />
            </button>
        </li>
    );
};

interface PagesProps {
    ask(last: string): Promise<CircleMessage[]>;
    /** The notice after which they begin. */
    after?: string;
    /** What stands below the last one. */
    end(all: CircleMessage[]): ComponentChildren;
}

function Pages({ ask, after = '', end }: PagesProps) {
    const { items, state, ended, more, reload } = usePaged<CircleMessage>((_, last) => ask(last?._id ?? after), PAGE);

    if (!items.length && state !== 'ready') {
        return state === 'failed' ? (
            <Failed text={t('message.message.loadingFailed')} onRetry={reload} />
        ) : (
            <Loading text={t('component.loadmore.loading')} />
        );
    }

    return (
        <>
            <ul>
                {items.map(message => (
                    <Message key={message._id} message={message} />
                ))}
            </ul>
            {ended ? end(items) : <ListEnd count={items.length} failed={state === 'failed'} onMore={more} />}
        </>
    );
}

/** What others did to the user's posts: what is new first and the older ones on a tap, or the older ones alone. */
export function Messages({ params }: ScreenProps) {
    const [older, showOlder] = useState(params.read ? '' : undefined);
    const [isCleared, setCleared] = useState(false);

    async function clear() {
        const { ok, cancel } = { ok: t('message.button.ok'), cancel: t('message.button.cancel') };

        if (await confirm(t('message.message.title'), { ok, cancel, danger: true })) {
            try {
                await api.clearMessages();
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

    if (isCleared) {
        return <Empty text={t('message.content.noData')} />;
    }

    return (
        <div class='messages'>
            {!params.read && (
                <Pages
                    ask={api.unread}
                    end={all =>
                        older === undefined && (
                            <button
                                type='button'
                                class='more'
                                onClick={() => showOlder(all[all.length - 1]?._id ?? '')}
                            >
                                {t('message.content.more')}
                            </button>
                        )
                    }
                />
            )}
            {older !== undefined && (
                <Pages
                    ask={api.read}
                    after={older}
                    end={all =>
                        all.length || older ? (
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
