import { useState } from 'preact/hooks';

import { useBackKey } from '../../foundation/nav';
import { Icon } from '../parts/Icon';
import { FacePanel } from './FacePanel';

function BackKey({ onPress }: { onPress(): void }) {
    useBackKey(onPress);

    return null;
}

/** Offers faces below a page on which the user writes. */
export function FaceBar(props: Parameters<typeof FacePanel>[0]) {
    const [open, setOpen] = useState(false);

    return (
        <div class='face-bar'>
            {open && <BackKey onPress={() => setOpen(false)} />}
            <button type='button' class='round' aria-label='☺' aria-expanded={open} onClick={() => setOpen(!open)}>
                <Icon name={open ? 'keyboard' : 'face'} size={26} />
            </button>
            {open && <FacePanel {...props} />}
        </div>
    );
}
