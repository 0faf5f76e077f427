/*
 * Draws the pictures of a post as tiles, from what usePictures returns, and keeps no state of its
 * own. Taps go back through callbacks: retry and remove hand the hook the tile object itself,
 * which it compares by identity, so tiles must not be copied on the way. The button for more is
 * there until the limit is reached, while a count appears only beyond it.
 */
import { LIMITS } from '../limits';
import { Icon } from '../parts/Icon';
import { t } from '../phrases';
import { showPictures } from '../pictures';
import type { Tile, usePictures } from './usePictures';

interface TileProps {
    tile: Tile;
    onShow(): void;
    onRetry(): void;
    onRemove(): void;
}

function PictureTile({ tile: { picture, sent, mediaId }, onShow, onRetry, onRemove }: TileProps) {
    // The test is for undefined, since 0 is a running upload that has sent nothing yet. A tile
    // without `sent` and without an id has ended in failure.
    const hasFailed = sent === undefined && !mediaId;

    // The "unsent" part shrinks as the upload goes on: a `sent` of 0.25 leaves 75% of the height.
    return (
        <li class='tile'>
            <button type='button' aria-label={picture.key} onClick={onShow}>
                <img src={picture.imageURL} alt='' />
            </button>
            {sent !== undefined && <span class='unsent' style={{ height: `${100 - 100 * sent}%` }} />}
            {hasFailed && (
                <button type='button' class='retry' onClick={onRetry}>
                    {t('publish.message.uploadFailed')}
                </button>
            )}
            <button type='button' class='remove' aria-label='×' onClick={onRemove}>
                <Icon name='close' size={14} />
            </button>
        </li>
    );
}

/** The pictures of a post, each with its upload. */
export function PictureStrip({ tiles, isFull, retry, remove, addMore }: ReturnType<typeof usePictures>) {
    // In the order of the tiles, so that `at` is also the position in the viewer.
    const urls = tiles.map(({ picture }) => picture.imageURL);

    return (
        <ul class='strip'>
            {tiles.map((tile, at) => (
                <PictureTile
                    key={tile.picture.imageURL}
                    tile={tile}
                    onShow={() => showPictures(urls, at)}
                    onRetry={() => retry(tile)}
                    onRemove={() => remove(tile)}
                />
            ))}
            {!isFull && (
                <li class='tile'>
                    <button type='button' class='add' aria-label='+' onClick={addMore}>
                        <Icon name='add' size={30} />
                    </button>
                </li>
            )}
            {tiles.length > LIMITS.pictures && (
                // Says why the post can't be sent.
                <li class='room over'>{`${tiles.length} / ${LIMITS.pictures}`}</li>
            )}
        </ul>
    );
}
