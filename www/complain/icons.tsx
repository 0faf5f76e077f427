/*
 * Turns a table of names and line drawings into the one component through which the app draws its
 * icons.
 */
import { lineIcons } from '../foundation/ui';

/**
 * Strokes of one icon share a string, each starting with its own `M`.
 */
export const Icon = lineIcons({
    link: 'M10 14a4 4 0 0 0 5.7 0l3-3a4 4 0 0 0-5.7-5.7l-1 1M14 10a4 4 0 0 0-5.7 0l-3 3a4 4 0 0 0 5.7 5.7l1-1',
    edit: 'M4 20h4L19 9l-4-4L4 16zM13 7l4 4',
    history: 'M4 12a8 8 0 1 0 2.5-5.8L4 8.5M4 4v4.5h4.5M12 8v4.5l3 2',
    expand: 'M6 9l6 6 6-6',
    solved: 'M7 11l4-8a2.5 2.5 0 0 1 2.5 2.5V9H19a1.5 1.5 0 0 1 1.5 1.8l-1.3 7.5a2 2 0 0 1-2 1.7H7zM7 11H3.5v9H7',
    unsolved: 'M17 13l-4 8a2.5 2.5 0 0 1-2.5-2.5V15H5a1.5 1.5 0 0 1-1.5-1.8l1.3-7.5a2 2 0 0 1 2-1.7H17zM17 13h3.5V4H17'
});
