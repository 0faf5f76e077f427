/*
 * Holds the line drawings of the organization screens as SVG path data, and one ready-made picture
 * for the title bar. The drawings become a single Icon component that picks one by name, and the
 * type of the names is derived from it.
 */
import { lineIcons } from '../foundation/ui';

/**
 * The coordinates lie between 0 and 24, so a new drawing has to keep to that range to match in
 * size. An M starts a new stroke, which lets one string hold several: `remove` is two crossing
 * diagonals. A full circle takes two arcs, as in `circle`, which goes from 12,3 down to 12,21 and
 * back, because an arc that ends where it starts draws nothing.
 */
export const Icon = lineIcons({
    contacts:
        'M5 4h14v16H5zM3 8h3M3 12h3M3 16h3M12 8a2 2 0 1 0 0 4 2 2 0 0 0 0-4zM8.5 16.5c.3-1.8 1.5-2.7 3.5-2.7s3.2.9 3.5 2.7',
    settings: 'M4 7h9M17 7h3M4 17h3M11 17h9M15 5a2 2 0 1 0 0 4 2 2 0 0 0 0-4zM9 15a2 2 0 1 0 0 4 2 2 0 0 0 0-4z',
    approval: 'M6 4h12v16H6zM9 4V3h6v1M9 12.5l2.2 2.2 4-4.2',
    share: 'M17 4a2.5 2.5 0 1 0 0 5 2.5 2.5 0 0 0 0-5zM7 9.5a2.5 2.5 0 1 0 0 5 2.5 2.5 0 0 0 0-5zM17 15a2.5 2.5 0 1 0 0 5 2.5 2.5 0 0 0 0-5zM9.2 10.8l5.6-3.1M9.2 13.2l5.6 3.1',
    qrcode: 'M4 4h6v6H4zM14 4h6v6h-6zM4 14h6v6H4zM14 14h2v2h-2zM18 14h2M14 18v2M18 18h2v2h-2z',
    administrator: 'M12 3l7 3v5c0 4.5-2.8 8-7 10-4.2-2-7-5.5-7-10V6zM9 12l2.2 2.2L15 10',
    computer: 'M3 5h18v11H3zM9 20h6M12 16v4',
    edit: 'M4 20l1-4.5L16 4.5 19.5 8 8.5 19zM13.5 7l3.5 3.5',
    camera: 'M4 8h4l1.5-2h5L16 8h4v11H4zM12 10a3.5 3.5 0 1 0 0 7 3.5 3.5 0 0 0 0-7z',
    remove: 'M6 6l12 12M18 6L6 18',
    add: 'M12 5v14M5 12h14',
    search: 'M11 4a7 7 0 1 0 0 14 7 7 0 0 0 0-14zM16 16l5 5',
    department: 'M9 4h6v5H9zM3 15h6v5H3zM15 15h6v5h-6zM12 9v3M6 15v-3h12v3',
    send: 'M4 5h16v11H10l-4 4v-4H4z',
    wechat: 'M9.5 4C5.9 4 3 6.4 3 9.4c0 1.7.9 3.2 2.4 4.2L5 16l2.6-1.3M21 14.5c0-2.5-2.5-4.5-5.5-4.5S10 12 10 14.5s2.5 4.5 5.5 4.5c.7 0 1.3-.1 1.9-.3L20 20l-.5-2.2c.9-.8 1.5-2 1.5-3.3z',
    circle: 'M12 3a9 9 0 1 0 0 18 9 9 0 0 0 0-18zM12 8a4 4 0 1 0 0 8 4 4 0 0 0 0-8z',
    QQ: 'M12 4a4 4 0 1 0 0 8 4 4 0 0 0 0-8zM4.5 20c.5-4 3.3-6 7.5-6s7 2 7.5 6z',
    space: 'M12 3.5l2.6 5.4 5.9.8-4.3 4.1 1 5.9L12 16.9l-5.2 2.8 1-5.9L3.5 9.7l5.9-.8z',
    browser:
        'M12 3a9 9 0 1 0 0 18 9 9 0 0 0 0-18zM3 12h18M12 3c2.5 2.5 3.8 5.5 3.8 9s-1.3 6.5-3.8 9c-2.5-2.5-3.8-5.5-3.8-9S9.5 5.5 12 3z',
    copy: 'M10 14a4 4 0 0 0 5.7 0l3-3a4 4 0 0 0-5.7-5.7l-1.2 1.2M14 10a4 4 0 0 0-5.7 0l-3 3a4 4 0 0 0 5.7 5.7l1.2-1.2'
});

/**
 * Taken from the component's own `name` property, so it can't drift from what Icon accepts.
 */
export type IconName = Parameters<typeof Icon>[0]['name'];

/** A plus of 78 by 78 pixels for the title bar, which the host takes in this form only. */
export const MORE_ICON =
    'base64:iVBORw0KGgoAAAANSUhEUgAAAE4AAABOAQMAAAC0ZLJeAAAABlBMVEUAAAAcJDBnajLRAAAAAXRSTlMAQObYZgAAABxJREFUeNpjYBiCgP/AcGX+B4E/lDCHc+gMKQAAKVtEI9DT7mUAAAAASUVORK5CYII=';
