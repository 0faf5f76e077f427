import { useRef, useState } from 'preact/hooks';

import { Icon } from '../parts/Icon';
import { t } from '../phrases';
import { codesOf, pictureAt } from './codes';
import { withoutLast } from './text';

interface FacePanelProps {
    text: string;
    onChange(text: string): void;
}

/** Five pages of faces, moved by the finger. A face goes to the end of the text, and the last key takes one away. */
export function FacePanel({ text, onChange }: FacePanelProps) {
    const [front, setFront] = useState(0);
    const pages = useRef<HTMLDivElement>(null);
    const codes = codesOf(t.locale());

    function follow() {
        const { scrollLeft, clientWidth } = pages.current!;

        setFront(Math.round(scrollLeft / clientWidth));
    }

    return (
        <div class='face-panel'>
            <div ref={pages} class='face-pages' onScroll={follow}>
                {codes.map((page, number) => (
                    <div key={page[0]} class='face-page'>
                        {page.map((code, cell) => (
                            // biome-ignore lint/suspicious/noArrayIndexKey: two faces may have one name.
                            <button type='button' key={cell} aria-label={code} onClick={() => onChange(text + code)}>
                                <img src={pictureAt(number, cell)} alt='' loading='lazy' />
                            </button>
                        ))}
                        <button type='button' aria-label='⌫' onClick={() => onChange(withoutLast(text))}>
                            <Icon name='erase' size={26} />
                        </button>
                    </div>
                ))}
            </div>
            <div class='face-dots' aria-hidden='true'>
                {codes.map((page, number) => (
                    <i key={page[0]} class={number === front ? 'front' : undefined} />
                ))}
            </div>
        </div>
    );
}
