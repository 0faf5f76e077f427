/*
 * Draws the post of a complaint as a card for the details screen, leaving out the title, text,
 * location or pictures that the post lacks. A post of type 'link' shows its link in place of its
 * content.
 */
import type { ReportedPost } from '../api/records';
import { Icon } from '../icons';
import { AuthImage } from '../parts/AuthImage';
import { Pictures } from '../parts/Pictures';
import { splitMentions } from '../rules/reports';

/**
 * Of five pictures the first two are drawn, with no sign of the other three.
 */
const SHOWN_PICTURES = 2;

/** The post that was reported. Its text is somebody else's, and shown as text only. */
export function Post({ post }: { post: ReportedPost }) {
    const { owner, title, content, type, location, link, images } = post;

    return (
        <section class='form card post'>
            <p>
                投诉<b>@{owner?.name}</b>的动态
            </p>
            {title && <p class='quoted'>{title}</p>}
            {content && type !== 'link' && (
                <p class='quoted'>
                    {splitMentions(content).map((piece, index) =>
                        // biome-ignore lint/suspicious/noArrayIndexKey: the pieces of a text stay in their places.
                        index % 2 ? <b key={index}>@{piece}</b> : piece
                    )}
                </p>
            )}
            {location && <p class='quoted'>位置:{location.name}</p>}
            {type === 'link' && (
                <p class='quoted post-link'>
                    {link?.icon ? <img src={link.icon} alt='' /> : <Icon name='link' size={30} />}
                    <span>{link?.title}</span>
                </p>
            )}
            {images && images.length > 0 && (
                <Pictures pictures={images.slice(0, SHOWN_PICTURES)} keyOf={({ media_id }) => media_id}>
                    {({ media_id }) => <AuthImage mediaId={media_id} />}
                </Pictures>
            )}
        </section>
    );
}
