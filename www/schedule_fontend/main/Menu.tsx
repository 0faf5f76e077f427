/*
 * Draws a button that toggles a menu, and runs the entry that is tapped. Menu alone holds whether
 * it is open; the open part is mounted only during that time and reports back through onClose, be
 * it from the cover, an entry or the layer.
 */
import { useState } from 'preact/hooks';

import { useLayer } from '../../foundation/nav';
import { Icon, type IconName } from '../parts/Icon';

interface MenuEntry {
    /**
     * Also serves as the key of the row, so no two entries may share it.
     */
    text: string;
    icon: IconName;
    run(): void;
}

const Open = ({ entries, onClose }: { entries: MenuEntry[]; onClose(): void }) => {
    // Called here and not in Menu, so that the layer exists only while the choices are on the
    // screen.
    useLayer(onClose);

    return (
        <>
            <button type='button' class='menu-cover' aria-label='关闭菜单' onClick={onClose} />
            <div class='menu' role='menu'>
                {entries.map(({ text, icon, run }) => (
                    <button
                        type='button'
                        role='menuitem'
                        key={text}
                        onClick={() => {
                            // Closes first, so that an entry which opens another screen doesn't
                            // leave the menu open behind it.
                            onClose();
                            run();
                        }}
                    >
                        {text}
                        <span class='menu-icon'>
                            <Icon name={icon} />
                        </span>
                    </button>
                ))}
            </div>
        </>
    );
};

/** The round button over the calendar, and the choices that it opens. */
export function Menu({ entries }: { entries: MenuEntry[] }) {
    const [open, setOpen] = useState(false);

    return (
        <>
            {open && <Open entries={entries} onClose={() => setOpen(false)} />}
            <button
                type='button'
                class='menu-button'
                aria-label='菜单'
                aria-expanded={open}
                onClick={() => setOpen(!open)}
            >
                <Icon name='plus' size={28} />
            </button>
        </>
    );
}
