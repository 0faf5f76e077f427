/*
 * Turns a table of path strings into one `Icon` component by way of `lineIcons`, and derives the
 * type of its names from the same table, so shapes and names cannot drift apart.
 */
import { lineIcons } from '../../foundation/ui';

/**
 * Each value is the path data of one sign. Steps of `.01`, as in `list`, leave mere dots.
 */
const SHAPES = {
    plus: 'M12 5v14M5 12h14',
    close: 'M6 6l12 12M18 6L6 18',
    search: 'M11 4a7 7 0 1 0 0 14 7 7 0 0 0 0-14zM16 16l5 5',
    list: 'M8 6h12M8 12h12M8 18h12M4 6h.01M4 12h.01M4 18h.01',
    today: 'M4 6h16v14H4zM4 10h16M8 3v4M16 3v4M9 15l2 2 4-4',
    place: 'M12 21c-4-4.5-7-8-7-11a7 7 0 0 1 14 0c0 3-3 6.5-7 11zM12 7.5a2.5 2.5 0 1 0 0 5 2.5 2.5 0 0 0 0-5z',
    clock: 'M12 3a9 9 0 1 0 0 18 9 9 0 0 0 0-18zM12 7v5l3 2',
    people: 'M9 5a3.5 3.5 0 1 0 0 7 3.5 3.5 0 0 0 0-7zM2.5 20c0-3.5 2.5-5.5 6.5-5.5s6.5 2 6.5 5.5M16 5.3a3.5 3.5 0 0 1 0 6.4M18 15c2.3.7 3.5 2.5 3.5 5',
    bell: 'M6 16V11a6 6 0 0 1 12 0v5l1.5 2h-15zM10 20.5a2 2 0 0 0 4 0',
    comment: 'M4 5h16v11H10l-4 4v-4H4z',
    edit: 'M4 20l1-4.5L16 4.5 19.5 8 8.5 19zM13.5 7l3.5 3.5',
    remove: 'M4 7h16M9 7V4h6v3M6 7l1 13h10l1-13M10 11v5M14 11v5',
    done: 'M5 12.5l4.5 4.5L19 7',
    restart: 'M19 8a8 8 0 1 0 1 5M19.5 3.5V8H15',
    minus: 'M6 12h12',
    previous: 'M14.5 5.5L8 12l6.5 6.5',
    next: 'M9.5 5.5L16 12l-6.5 6.5'
};

/**
 * A new key above widens this type by itself.
 */
export type IconName = keyof typeof SHAPES;

export const Icon = lineIcons(SHAPES);
