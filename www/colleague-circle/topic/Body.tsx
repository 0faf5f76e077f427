/** What somebody posted: the text, and what belongs to it. */
import { Fragment } from 'preact';
import { useLayoutEffect, useRef, useState } from 'preact/hooks';

import { shieldPage } from '../../foundation/page/taps';
import { shortMarks } from '../../foundation/phrases/marks';
import { Photo } from '../../foundation/ui';
import { myName } from '../accounts';
import type { CircleTopic, Quote, TopicPicture } from '../api/records';
import { beginningOf, FaceText } from '../faces/FaceText';
import { Icon } from '../parts/Icon';
import { Name } from '../parts/People';
import { t } from '../phrases';
import { getThumbnailImage, showPictures } from '../pictures';
import { openLink } from '../routes';
import { shapeOf } from '../rules/shape';

/**
 * Folded, the box draws only the beginning of the text; open, it draws all of it. The button
 * depends on isLong, which is measured and not worked out from the number of characters.
 */
function FoldedText({ text }: { text: string }) {
    const box = useRef<HTMLDivElement>(null);
    const [isLong, setLong] = useState(false);
    const [open, setOpen] = useState(false);

    useLayoutEffect(() => {
        // Only the folded box is measured. While the text is open, isLong keeps its last value,
        // and so the button that folds it again stays.
        if (!open) {
            // Told once the text has its place. To ask for its height now would lay out posts that are out of sight.
            const watcher = new ResizeObserver(([{ target }]) => setLong(target.scrollHeight > target.clientHeight));

            watcher.observe(box.current!);

            // Runs when the text opens and when it leaves the page, so that no observer outlives
            // its box.
            return () => watcher.disconnect();
        }
    }, [open]);

    function toggle() {
        // The text moves the button from under the finger.
        shieldPage();
        // Else a long text that closes takes away what the reader is at.
        if (open && box.current!.getBoundingClientRect().top < 0) {
            // A negative top means that the text begins above the visible area. Opening needs no
            // scrolling, since the beginning stays where it is.
            box.current!.scrollIntoView();
        }
        setOpen(!open);
    }

    return (
        <>
            <div ref={box} class={`topic-text ${open ? '' : 'folded'}`}>
                <FaceText text={open ? text : beginningOf(text)} />
            </div>
            {isLong && (
                <button type='button' class='unfold' onClick={toggle}>
                    {t(open ? 'home.content.packUp' : 'home.content.all')}
                </button>
            )}
        </>
    );
}

/** Longer comments than any talk has would push everything else out of sight. */
const LONG = 500;

/**
 * Text of exactly 500 characters is still drawn whole. Missing text compares as false and goes to
 * FaceText too.
 */
export const CommentText = ({ text }: { text: string }) =>
    text?.length > LONG ? <FoldedText text={text} /> : <FaceText text={text} />;

/** Keeps the picture's place free, so that nothing moves when it arrives. */
function Single({ picture, onClick }: { picture: TopicPicture; onClick(): void }) {
    const { mediaId, width, height } = picture;
    // A missing or zero size counts as square, which also keeps the divisions below from failing.
    const ratio = width && height ? width / height : 1;
    const shape = shapeOf(picture);
    const isCropped = shape === 'height-width-much' || shape === 'width-height-much';

    // The limit on the width keeps an uncropped picture at 250px high or less. At 400 by 200 the
    // ratio is 2: the width ends at 500px, and the padding of 50% of that width holds 250px of
    // height. At 100 by 200 it is 125px wide with 200% padding, again 250px. Cropped shapes get no
    // inline size and depend on their class.
    return (
        <button
            type='button'
            class={`photo single ${shape}`}
            style={isCropped ? undefined : { maxWidth: `${250 * ratio}px` }}
            aria-label='1/1'
            onClick={onClick}
        >
            {!isCropped && <span style={{ paddingBottom: `${100 / ratio}%` }} />}
            <Photo src={getThumbnailImage(mediaId)} />
        </button>
    );
}

function Pictures({ imgs }: { imgs: TopicPicture[] }) {
    // Hands over the ids of all the pictures, with the tapped one as a position counted from 0.
    // The labels count from 1.
    const show = (position: number) =>
        showPictures(
            imgs.map(({ mediaId }) => mediaId),
            position
        );

    // A lone picture is laid out by its own proportions. Several share a grid, and four get a
    // class of their own.
    return imgs.length === 1 ? (
        <Single picture={imgs[0]} onClick={() => show(0)} />
    ) : (
        <div class={`photos ${imgs.length === 4 ? 'square' : ''}`}>
            {imgs.map(({ mediaId }, at) => (
                <button
                    type='button'
                    class='photo'
                    key={mediaId}
                    aria-label={`${at + 1}/${imgs.length}`}
                    onClick={() => show(at)}
                >
                    <Photo src={getThumbnailImage(mediaId)} />
                </button>
            ))}
        </div>
    );
}

/**
 * This text can come in place of an icon's address. It is compared as a whole, so a wording that
 * differs at all would be used as an address.
 */
const NO_ICON = "can't find favicon for this site";

/** The sign of a linked site, or a chain where it has none. */
export const LinkIcon = ({ icon }: { icon?: string }) => (
    <Photo class='link-icon' src={icon === NO_ICON ? '' : icon}>
        <span class='link-icon'>
            <Icon name='link' size={22} />
        </span>
    </Photo>
);

/** What stands for a linked page. */
export const LinkWords = ({ icon, summary, url }: Pick<Quote, 'icon' | 'summary' | 'url'>) => (
    <>
        <LinkIcon icon={icon} />
        <span class='two-lines'>{shortMarks(summary || url || '')}</span>
    </>
);

/** Whom the author wanted to see it: the author sees them all, each of them only that it was they. */
function Mentions({ topic: { username, remindWho } }: { topic: CircleTopic }) {
    // Authors are told by user name, and the rest of the function is for the other readers.
    if (username === myName()) {
        return remindWho.length ? (
            <p class='mentions'>
                {t('home.content.at')}:{' '}
                {remindWho.map((person, at) => (
                    <Fragment key={person._id}>
                        {at > 0 && ', '}
                        <Name person={person} />
                    </Fragment>
                ))}
            </p>
        ) : null;
    }

    // Somebody who was not mentioned sees nothing, not even that others were.
    return remindWho.some(target => target.username === myName()) ? (
        <p class='mentions'>{t('home.content.atMe')}</p>
    ) : null;
}

type Posted = Pick<CircleTopic, 'content'>;

/**
 * A kind other than textImg and quote keeps its text directly in content. Missing text becomes an
 * empty string, so that callers can trim it without a check.
 */
export const textOf = ({ content }: Posted) =>
    (content.kind === 'textImg'
        ? content.textImg.text
        : content.kind === 'quote'
          ? content.quote.text
          : content.text) ?? '';

/**
 * Other kinds, and a textImg without imgs, give an empty array, so callers can read its length.
 */
export const picturesOf = ({ content }: Posted) => (content.kind === 'textImg' && content.textImg.imgs) || [];

/**
 * With whole set, the text is drawn without folding. Turning mentions off leaves out the line
 * about who was meant to see the post, as the list of hot topics does.
 */
export function Body({ topic, whole, mentions = true }: { topic: CircleTopic; whole?: boolean; mentions?: boolean }) {
    const { content } = topic;
    const text = textOf(topic);
    const pictures = picturesOf(topic);

    // Text of nothing but spaces is left out, so that no empty box stands above the pictures. The
    // link card appears only for a quote, the one kind with an address to open.
    return (
        <>
            {text.trim() &&
                (whole ? (
                    <div class='topic-text'>
                        <FaceText text={text} />
                    </div>
                ) : (
                    <FoldedText text={text} />
                ))}
            {pictures.length > 0 && <Pictures imgs={pictures} />}
            {content.kind === 'quote' && (
                <button
                    type='button'
                    class='link-card'
                    onClick={() => openLink(content.quote.url, content.quote.summary)}
                >
                    <LinkWords {...content.quote} />
                </button>
            )}
            {mentions && <Mentions topic={topic} />}
        </>
    );
}
