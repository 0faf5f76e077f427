/*
 * Lets the user choose pictures from an album and cut a square out of a picture. The album is a
 * module-wide list that starts with samples and grows by photos and by files from the computer. It
 * holds a preview address for each picture and a function that delivers the full one when it is
 * chosen. The cropper works in picture pixels and converts to screen pixels for drawing and
 * dragging.
 */
import { useRef, useState } from 'preact/hooks';

import { ask, toast } from '../layers';
import { album, crop, develop, type Picture, preview, readPicture } from '../samples';
import { t } from '../texts';
import { Icon } from './icons';
import { Screen } from './parts';
import { type ChoiceOptions, useChoice } from './useChoice';

/**
 * The source is for display alone; load produces the picture itself.
 */
interface Item {
    key: string;
    source: string;
    load(): Promise<Picture>;
}

/** Pictures from this computer stay in the album until the phone is loaded again. */
const items: Item[] = [];

/**
 * The samples are put in on first use. Additions have to go through this function: an item pushed
 * straight into the empty list would keep the samples out for good.
 */
function albumItems() {
    if (items.length === 0) {
        // Previews are made at once, but developing waits until a picture is chosen.
        items.push(...album.map(each => ({ key: each.key, source: preview(each), load: () => develop(each) })));
    }

    return items;
}

/** Photos join the album, so a page can have them chosen again later. */
export function addToAlbum(picture: Picture) {
    albumItems().unshift({
        key: picture.key,
        source: URL.createObjectURL(picture.file),
        // The picture is there already, so there is nothing left to load.
        load: async () => picture
    });

    return picture;
}

/**
 * With multiple choice, a tile shows its place in the selection: the third chosen shows 3. For one
 * not chosen, indexOf gives -1, the sum is 0 and the tick stays blank.
 */
function PicturePicker(props: ChoiceOptions & { done(pictures: Picture[]): void; cancel(): void }) {
    const { multiple = true } = props;
    const [, redraw] = useState(0);
    // Goes by the chosen keys, so the pictures arrive in the order of choosing. They load side by
    // side, and done is called once all are ready.
    const finish = async (keys: string[]) =>
        props.done(
            await Promise.all(
                keys.flatMap(key => albumItems().filter(item => item.key === key)).map(item => item.load())
            )
        );
    const { chosen, full, toggle } = useChoice(props, keys => void finish(keys));

    async function addFiles(files: FileList | null) {
        // Files are read one after another, so the check for duplicates also sees those added
        // earlier in the same round.
        for (const file of files ?? []) {
            // A file that cannot be read as a picture is reported and skipped; the others are
            // still added.
            const picture = await readPicture(file).catch(() => undefined);

            if (!picture) {
                toast(`${file.name}: ${t('loadFailed')}`);
            } else if (!items.some(item => item.key === picture.key)) {
                addToAlbum(picture);
            }
        }
        redraw(count => count + 1);
    }

    return (
        <Screen
            title={t('pickPictures')}
            onClose={props.cancel}
            onDone={multiple ? () => void finish(chosen) : undefined}
            doneLabel={chosen.length ? `${t('done')} (${chosen.length})` : undefined}
        >
            <div class='pictures'>
                <label class='picture add'>
                    <Icon name='plus' />
                    <small>{t('fromComputer')}</small>
                    <input
                        type='file'
                        accept='image/*'
                        multiple={multiple}
                        onChange={event => void addFiles(event.currentTarget.files)}
                    />
                </label>
                {albumItems().map(({ key, source }, index) => (
                    <button
                        type='button'
                        class='picture'
                        key={key}
                        aria-label={`${t('pickPictures')} ${index + 1}`}
                        aria-pressed={chosen.includes(key)}
                        disabled={full && !chosen.includes(key)}
                        onClick={() => toggle(key)}
                    >
                        <img src={source} alt='' />
                        {multiple && <span class='tick'>{chosen.indexOf(key) + 1 || ''}</span>}
                    </button>
                ))}
            </div>
        </Screen>
    );
}

export const pickPictures = (options: ChoiceOptions) =>
    ask<Picture[]>((done, cancel) => <PicturePicker {...options} done={done} cancel={cancel} />);

/**
 * Length in screen pixels to which the side of the cut-out is scaled.
 */
const FRAME = 280;

/** The picture is moved and enlarged below a square that stays. */
function Cropper({ picture, done, cancel }: { picture: Picture; done(picture: Picture): void; cancel(): void }) {
    const [zoom, setZoom] = useState(1);
    // The position is a share of the free room, from 0 to 1, not a pixel count. So the square
    // stays inside the picture when the zoom changes.
    const [place, setPlace] = useState({ x: 0.5, y: 0.5 });
    // The initializer runs once, so rendering again does not create another object URL.
    const [source] = useState(() => URL.createObjectURL(picture.file));
    // The last pointer position while dragging. It is a ref because changing it needs no render.
    const held = useRef<{ x: number; y: number } | undefined>(undefined);
    // For 1200 × 800 at zoom 2 the side is 400; centred, left is 400 and top is 200, and the scale
    // is 280 / 400 = 0.7.
    const side = Math.min(picture.width, picture.height) / zoom;
    const left = (picture.width - side) * place.x;
    const top = (picture.height - side) * place.y;
    const scale = FRAME / side;
    // Dragging right uncovers what lies to the left, hence the minus. In that example 56 screen
    // pixels are 80 picture pixels, a tenth of the room of 800, so 0.5 becomes 0.4. Without room,
    // as in a square picture at zoom 1, the position stays and no division by zero occurs.
    const moved = (from: number, by: number, room: number) =>
        room > 0 ? Math.min(1, Math.max(0, from - by / scale / room)) : from;

    function drag(event: PointerEvent) {
        if (held.current) {
            const by = { x: event.clientX - held.current.x, y: event.clientY - held.current.y };

            // The next move is measured from here, not from where the drag began.
            held.current = { x: event.clientX, y: event.clientY };
            setPlace({
                x: moved(place.x, by.x, picture.width - side),
                y: moved(place.y, by.y, picture.height - side)
            });
        }
    }

    return (
        <Screen title={t('crop')} onClose={cancel} onDone={() => void crop(picture, left, top, side).then(done)}>
            <div class='cropper'>
                <div
                    class='crop-frame'
                    onPointerDown={event => {
                        // Keeps the moves and the release coming to the frame when the pointer
                        // leaves it.
                        event.currentTarget.setPointerCapture(event.pointerId);
                        held.current = { x: event.clientX, y: event.clientY };
                    }}
                    onPointerMove={drag}
                    onPointerUp={() => (held.current = undefined)}
                >
                    <img
                        src={source}
                        alt=''
                        draggable={false}
                        style={{
                            width: `${picture.width * scale}px`,
                            height: `${picture.height * scale}px`,
                            transform: `translate(${-left * scale}px, ${-top * scale}px)`
                        }}
                    />
                </div>
                <input
                    type='range'
                    min='1'
                    max='4'
                    step='0.05'
                    value={zoom}
                    aria-label='Zoom'
                    onInput={event => setZoom(Number(event.currentTarget.value))}
                />
            </div>
        </Screen>
    );
}

export const cropPicture = (picture: Picture) =>
    ask<Picture>((done, cancel) => <Cropper picture={picture} done={done} cancel={cancel} />);
