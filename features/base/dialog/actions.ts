import type { ActionOf } from '../redux/types';
import type { DialogName, Dialogs, SheetName, Sheets } from './types';

/** Nothing to give when a dialog takes no properties, or only ones that may be left out. */
type PropsOf<P> = {} extends P ? [componentProps?: P] : [componentProps: P];

let openings = 0;

/** Shows this dialog in place of any other. */
export function openDialog<K extends DialogName>(
    component: K,
    ...[componentProps]: PropsOf<Dialogs[K]>
): ActionOf<'OPEN_DIALOG'> {
    return { type: 'OPEN_DIALOG', component, componentProps, token: ++openings };
}

/** Hides this dialog if it is the one shown; without a name, whichever is. */
export function hideDialog(component?: DialogName): ActionOf<'HIDE_DIALOG'> {
    return { type: 'HIDE_DIALOG', component };
}

/** Shows this bottom sheet in place of any other. */
export function openSheet<K extends SheetName>(
    component: K,
    ...[componentProps]: PropsOf<Sheets[K]>
): ActionOf<'OPEN_SHEET'> {
    return { type: 'OPEN_SHEET', component, componentProps };
}

export function hideSheet(): ActionOf<'HIDE_SHEET'> {
    return { type: 'HIDE_SHEET' };
}
