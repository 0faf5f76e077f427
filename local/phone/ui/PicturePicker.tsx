import { useRef, useState } from 'preact/hooks';

import { ask, toast } from '../layers';
import { album, crop, develop, type Picture, preview, readPicture } from '../samples';
import { t } from '../texts';
import { Icon } from './icons';
import { Screen } from './parts';

interface Item {
    key: string;
    source: string;
    load(): Promise<Picture>;
}

/** Pictures from this computer stay in the album until the phone is loaded again. */
const items: Item[] = [];

function albumItems() {
    if (items.length === 0) {
        items.push(...album.map(each => ({ key: each.key, source: preview(each), load: () => develop(each) })));
    }

    return items;
}

interface Options {
    multiple: boolean;
    selected?: string[];
    limit?: number;
}

function PicturePicker(props: Options & { done(pictures: Picture[]): void; cancel(): void }) {
    const { multiple, limit = -1 } = props;
    const [chosen, setChosen] = useState(props.selected ?? []);
    const [, redraw] = useState(0);
    const finish = async (keys: string[]) =>
        props.done(
            await Promise.all(
                keys.flatMap(key => albumItems().filter(item => item.key === key)).map(item => item.load())
            )
        );

    function toggle(key: string) {
        if (!multiple) {
            void finish([key]);
        } else if (chosen.includes(key)) {
            setChosen(chosen.filter(each => each !== key));
        } else if (limit < 1 || chosen.length < limit) {
            setChosen([...chosen, key]);
        }
    }

    async function addFiles(files: FileList | null) {
        for (const file of files ?? []) {
            const picture = await readPicture(file).catch(() => undefined);

            if (!picture) {
                toast(`${file.name}: ${t('loadFailed')}`);
            } else if (!items.some(item => item.key === picture.key)) {
                items.unshift({ key: picture.key, source: URL.createObjectURL(file), load: async () => picture });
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

export const pickPictures = (options: Options) =>
    ask<Picture[]>((done, cancel) => <PicturePicker {...options} done={done} cancel={cancel} />);

const FRAME = 280;

/** The picture is moved and enlarged below a square that stays. */
function Cropper({ picture, done, cancel }: { picture: Picture; done(picture: Picture): void; cancel(): void }) {
    const [zoom, setZoom] = useState(1);
    const [place, setPlace] = useState({ x: 0.5, y: 0.5 });
    const [source] = useState(() => URL.createObjectURL(picture.file));
    const held = useRef<{ x: number; y: number } | undefined>(undefined);
    const side = Math.min(picture.width, picture.height) / zoom;
    const left = (picture.width - side) * place.x;
    const top = (picture.height - side) * place.y;
    const scale = FRAME / side;
    const moved = (from: number, by: number, room: number) =>
        room > 0 ? Math.min(1, Math.max(0, from - by / scale / room)) : from;

    function drag(event: PointerEvent) {
        if (held.current) {
            const by = { x: event.clientX - held.current.x, y: event.clientY - held.current.y };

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
