/*
 * Lets the user write a post of one kind, sends it, and leaves the screen. The words and the link
 * are state here, while pictures, mentions and the choice of account come from hooks; contentOf
 * joins them into what is sent. Two refs, isSending and isDone, decide what publish and leave may
 * still do, since either can be called while the other waits. After success the lists are told and
 * the host's picture copies are dropped before the screen closes or, for a shared page, the user
 * is asked where to go.
 */
import { useRef, useState } from 'preact/hooks';
import { once } from '../../foundation/http/lost';
import { goBack, ICON, type ScreenProps, useBackKey, useClose, useTitleBar } from '../../foundation/nav';
import { withQuery } from '../../foundation/page/address';
import { leaveApp } from '../../foundation/page/backKey';
import { Avatar, confirm, Switch, toast } from '../../foundation/ui';
import { aliasAccount, mainAccount } from '../accounts';
import { client } from '../api';
import type { CircleAccount, NewTopic, TopicContent } from '../api/records';
import { FaceBar } from '../faces/FaceBar';
import { useGiveUp } from '../parts/useGiveUp';
import { t } from '../phrases';
import { dropCopies, mediaAddress } from '../pictures';
import type { SharedPage } from '../rules/entry';
import { entry, session } from '../session';
import { LinkWords } from '../topic/Body';
import { newestTime, tellLists } from '../topic/store';
import type { Kind } from './openPublisher';
import { PictureStrip } from './PictureStrip';
import { isSent } from './sent';
import { useAlias } from './useAlias';
import { useMentions } from './useMentions';
import { usePictures } from './usePictures';

/** As long as a request may take. */
const SENDING_MS = 100_000;

/** A Chinese switch says how it stands. English words are too long for that. */
const SWITCH_WORDS = t.locale() !== 'en' && {
    '--on': `"${t('publish.items.use')}"`,
    '--off': `"${t('publish.items.close')}"`
};

/** The icon of a shared page is an address or a media id. */
const iconAddress = (icon: string) => (icon && icon.indexOf('http') < 0 ? mediaAddress(icon) : icon);

/** Where the answer to an earlier try was lost, the post may be there already. */
function publishOnce({ _id }: CircleAccount, post: NewTopic) {
    // Must be read before the sending: the search below takes only topics dated later, so an older
    // post with the same words is not mistaken for this one.
    const before = newestTime();

    // A later date alone is not enough, as the account may have posted something else meanwhile;
    // isSent compares kind, words, link, pictures and people too.
    return once(
        post,
        () => client.publishTopic(post),
        async () =>
            (await client.getTopicsByAccountId(_id, '')).find(
                topic => Date.parse(topic.date) > before && isSent(topic, post)
            )
    );
}

/**
 * `pictures` are only the ones to begin with. The hook adds them once, so a later change of this
 * prop has no effect.
 */
interface PublisherProps {
    kind: Kind;
    pictures?: Parameters<typeof usePictures>[0];
    shared?: SharedPage;
}

function Publisher({ kind, pictures: start, shared }: PublisherProps) {
    const [text, setText] = useState('');
    const [link, setLink] = useState('');
    const field = useRef<HTMLTextAreaElement>(null);
    const pictures = usePictures(start);
    const mentions = useMentions();
    const { hidden, toggle } = useAlias();
    // Refs, not state: publish and leave go on after an await with the values of the render that
    // started them, and must still see what the other has set since. A second tap is also stopped
    // at once, without a new render.
    const isSending = useRef(false);
    /** Sent, or given up. */
    const isDone = useRef(false);
    const notice = useRef<ReturnType<typeof toast>>(undefined);
    const close = useClose();
    const giveUp = useGiveUp({ ok: t('publish.button.ok'), cancel: t('publish.button.cancel') });

    // Holds the condition of each kind and picks the one in use. A post with pictures needs at
    // least one, not more than the limit, and all of them uploaded; its words may be missing.
    const mayPublish = { textImg: pictures.isReady, quote: link !== '', text: text !== '', share: true }[kind];
    // A shared page counts as touched from the start, so leaving it asks first even when nothing
    // was written.
    const isTouched = Boolean(text || link || pictures.tiles.length || mentions.people.length || shared);

    // Pictures are taken with their media ids unchecked, so this may run only once mayPublish
    // holds, which publish tests first.
    function contentOf(): TopicContent {
        switch (kind) {
            case 'textImg':
                return { kind, textImg: { text, imgs: pictures.toTopic() } };
            case 'quote':
                return { kind, quote: { text, url: link, icon: '', summary: '' } };
            case 'share': {
                const { url, icon, summary } = shared!;

                // The server knows no kind "share": it goes out as a quote that brings its own
                // icon and summary, whereas a typed link leaves both empty.
                return { kind: 'quote', quote: { text, url, icon: iconAddress(icon), summary } };
            }
            default:
                return { kind, text };
        }
    }

    async function publish() {
        // Checked here as well as by the disabled button, because isSending and isDone change
        // without drawing the title bar again.
        if (isSending.current || isDone.current || !mayPublish) {
            return;
        }
        // A link of blanks alone passes mayPublish, which only compares with the empty text, and
        // is stopped here with a hint.
        if (kind === 'quote' && !link.trim()) {
            toast(t('publish.message.enterLink'));

            return;
        }
        // Needed twice: its id for the search after a lost answer, and the whole account as owner
        // for the lists.
        const poster = hidden ? aliasAccount()! : mainAccount();

        notice.current = toast(t('publish.message.sending'), 'plain', SENDING_MS);
        isSending.current = true;
        // A failure becomes undefined, so the one test below covers it.
        const topic = await publishOnce(poster, {
            useMajia: hidden,
            content: contentOf(),
            remindWho: mentions.toTopic()
        }).catch(() => undefined);

        // Free again before the outcome is looked at, so that a failed post can be sent once more;
        // after success isDone blocks it instead.
        isSending.current = false;
        if (!topic) {
            // Whoever gave up during the sending is not told that it failed.
            isDone.current || toast(t('publish.message.sendFailed'), 'error', 3000);

            return;
        }
        // Set before the question in goOn, so that going back meanwhile doesn't ask whether to
        // give up a post that is already out.
        isDone.current = true;
        notice.current.close();
        // The answer may carry an owner without an id; the lists then get the account it was
        // posted under.
        tellLists({ published: { ...topic, owner: topic.owner._id ? topic.owner : poster } });
        dropCopies();
        shared ? await goOn() : close();
    }

    /** A shared page was posted: back to where it came from, or on to the feed. */
    async function goOn() {
        const enter = await confirm(t('publish.message.intoMoment'), {
            ok: t('publish.button.yes'),
            cancel: t('publish.button.no')
        });

        if (enter) {
            // Where the address stays the same, the browser would take this page's state along, and open it again.
            history.replaceState(null, '');
            location.href = withQuery('index.html', { orgId: entry.orgId });
        } else {
            leaveApp();
        }
    }

    async function leave() {
        // Nothing written, or already sent: leaves without a question. The copies need no dropping
        // after a sent post, since publish did that.
        if (isTouched && !isDone.current) {
            if (!(await giveUp())) {
                return;
            }
            // Tells a sending that is still under way to keep quiet about a failure.
            isDone.current = true;
            notice.current?.close();
            dropCopies();
        }
        shared ? leaveApp() : goBack();
    }

    useTitleBar({
        title: '',
        left: { icon: ICON.back, hook: 'publishBackEvent', onTap: leave },
        right: [{ title: t('publish.button.send'), hook: 'publishTopic', disabled: !mayPublish, onTap: publish }]
    });
    // The back key and the face bar do nothing during the sending. The title bar calls leave
    // directly, so the user can still give up there.
    const pressBack = () => void (isSending.current || leave());

    useBackKey(pressBack);

    // An avatar may come as the text "undefined", which counts as none.
    return (
        <div class='screen publisher'>
            <div class='scroller'>
                <div class='draft'>
                    <textarea
                        ref={field}
                        rows={5}
                        value={text}
                        autofocus={kind === 'text'}
                        placeholder={t('publish.placeholder.saySomething')}
                        aria-label={t('publish.placeholder.saySomething')}
                        onInput={event => setText(event.currentTarget.value)}
                    />
                    {kind === 'quote' && (
                        <input
                            type='url'
                            value={link}
                            autofocus
                            placeholder={t('publish.placeholder.enterLink')}
                            aria-label={t('publish.placeholder.enterLink')}
                            onInput={event => setLink(event.currentTarget.value)}
                        />
                    )}
                    {shared && (
                        <div class='link-card'>
                            <LinkWords {...shared} icon={iconAddress(shared.icon)} />
                        </div>
                    )}
                    {kind === 'textImg' && <PictureStrip {...pictures} />}
                </div>
                <div class={SWITCH_WORDS ? 'list worded' : 'list'} style={SWITCH_WORDS || undefined}>
                    {session.hasMajiaFeatures && (
                        <Switch
                            label={hidden ? aliasAccount()!.nickname : t('publish.items.majia')}
                            checked={hidden}
                            onChange={toggle}
                        />
                    )}
                    <button type='button' class='row link mention-row' onClick={mentions.pick}>
                        <span>{t('publish.items.mention')}</span>
                        <span class='chips'>
                            {mentions.people.map(({ user_id, name, avatar }) => (
                                <Avatar
                                    key={user_id}
                                    name={name}
                                    src={avatar && avatar !== 'undefined' ? mediaAddress(avatar) : undefined}
                                />
                            ))}
                        </span>
                    </button>
                </div>
            </div>
            <FaceBar field={field} text={text} onChange={setText} onBack={pressBack} />
        </div>
    );
}

/**
 * The kinds that an address may ask for. "share" is not among them, so it falls back to "text"
 * like an unknown kind.
 */
const KINDS = ['textImg', 'quote', 'text'] as const;

/** Where the user writes a post of one of the kinds. */
export const NewPost = ({ params, options }: ScreenProps) => (
    <Publisher kind={KINDS.find(kind => kind === params.kind) ?? 'text'} pictures={options?.pictures} />
);

/** The same for a page that another app handed over. */
export const SharePost = () => <Publisher kind='share' shared={entry.kind === 'share' ? entry : undefined} />;
