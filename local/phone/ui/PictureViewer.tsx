/*
 * Shows a strip of pictures over the page, opened at a given position and put away by a tap on any
 * picture or on the cross. The scroll offset of the strip is what decides the current picture; the
 * state only follows it, for the label and the counter.
 */
import { useEffect, useRef, useState } from 'preact/hooks';

import { ask } from '../layers';
import { t } from '../texts';
import { Icon } from './icons';

function PictureViewer({ urls, position, close }: { urls: string[]; position: number; close(): void }) {
    const strip = useRef<HTMLDivElement>(null);
    const [shown, setShown] = useState(position);

    // Runs once the strip stands and has a width. It depends on `position` alone, so the redraw
    // after each change of `shown` doesn't pull the strip back to where it opened.
    useEffect(() => {
        const element = strip.current!;

        // With a strip 390 wide, position 2 gives 780; `onScroll` reckons the other way, 780 / 390
        // = 2.
        element.scrollLeft = element.clientWidth * position;
    }, [position]);

    return (
        <div class='viewer' role='dialog' aria-label={`${shown + 1} / ${urls.length}`}>
            <div
                class='viewer-strip'
                ref={strip}
                onScroll={event =>
                    setShown(Math.round(event.currentTarget.scrollLeft / event.currentTarget.clientWidth))
                }
            >
                {urls.map(url => (
                    <button type='button' aria-label={t('cancel')} key={url} onClick={close}>
                        <img src={url} alt='' />
                    </button>
                ))}
            </div>
            <button type='button' class='plain' aria-label={t('cancel')} onClick={close}>
                <Icon name='close' />
            </button>
            {urls.length > 1 && (
                <span>
                    {shown + 1} / {urls.length}
                </span>
            )}
        </div>
    );
}

/** The page's call is answered as soon as the viewer stands, so nobody waits for this. */
export const showPictures = (urls: string[], position = 0) =>
    void ask<void>((_done, cancel) => <PictureViewer urls={urls} position={position} close={cancel} />).catch(
        () => undefined
    );
