import { useEffect, useReducer, useRef } from 'preact/hooks';

import type { PickedImage } from '../../foundation/bridge/services';
import { choose } from '../../foundation/ui';
import type { TopicPicture } from '../api/records';
import { LIMITS } from '../limits';
import { uploadPicture } from '../pictures';
import { photoSources, pickPhotos } from './openPublisher';

export interface Tile {
    picture: PickedImage;
    /** The sent part, 0 to 1; nothing once the upload has ended. */
    sent?: number;
    /** There once it is uploaded. */
    mediaId?: string;
    upload: AbortController;
}

/** Some hosts tell it as a text. */
const sizeOf = (told?: number | string) => Number.parseInt(String(told), 10) || null;

/** The pictures of a post. Each is uploaded as soon as it is there, while the user goes on writing. */
export function usePictures(start: PickedImage[] = []) {
    const tiles = useRef<Tile[]>([]);
    const [, draw] = useReducer((count: number) => count + 1, 0);

    async function upload(tile: Tile) {
        tile.sent = 0;
        tile.upload = new AbortController();
        draw(undefined);
        try {
            tile.mediaId = await uploadPicture(tile.picture.imageURL, {
                signal: tile.upload.signal,
                onProgress(sent) {
                    tile.sent = sent;
                    draw(undefined);
                }
            });
        } catch {
            // The tile shows that it has no media id.
        }
        tile.sent = undefined;
        draw(undefined);
    }

    function add(pictures: PickedImage[]) {
        const added = pictures.map((picture): Tile => ({ picture, upload: new AbortController() }));

        tiles.current = [...tiles.current, ...added];
        added.forEach(upload);
    }

    function keep(fits: (tile: Tile) => boolean) {
        for (const tile of tiles.current) {
            if (!fits(tile)) {
                tile.upload.abort();
            }
        }
        tiles.current = tiles.current.filter(fits);
        draw(undefined);
    }

    /**
     * The host's album comes with the pictures marked that are here, and answers the whole new choice. One without a key
     * is none that the album knows.
     */
    async function pickAgain() {
        const known = tiles.current.map(({ picture }) => picture.key).filter(Boolean);
        const picked = await pickPhotos(known);

        if (picked.length) {
            keep(({ picture }) => picked.some(({ key }) => key === picture.key) || known.indexOf(picture.key) < 0);
            add(picked.filter(({ key }) => known.indexOf(key) < 0));
        }
    }

    // biome-ignore lint/correctness/useExhaustiveDependencies: the first pictures come once.
    useEffect(() => {
        add(start);

        return () => keep(() => false);
    }, []);

    const { length } = tiles.current;

    return {
        tiles: tiles.current,
        isFull: length >= LIMITS.pictures,
        /** All are uploaded, and not too many. */
        isReady: length > 0 && length <= LIMITS.pictures && tiles.current.every(({ mediaId }) => mediaId),
        retry: upload,
        remove: (tile: Tile) => keep(each => each !== tile),
        async addMore() {
            const [camera, album] = photoSources();
            const pick = await choose<() => Promise<unknown>>([
                { text: camera.text, value: async () => add(await camera.value()) },
                { text: album.text, value: pickAgain }
            ]);

            await pick?.();
        },
        toTopic: () =>
            tiles.current.map(
                ({ mediaId, picture: { imageInfo } }): TopicPicture => ({
                    mediaId: mediaId!,
                    width: sizeOf(imageInfo?.width),
                    height: sizeOf(imageInfo?.height)
                })
            )
    };
}
