import type { ComponentType, ReactNode } from 'react';

/**
 * The dialogs that can be opened, with the properties that each takes. Every feature adds its own here and its
 * component to `app/dialogList.ts`:
 *
 *     declare module '../base/dialog/types' {
 *         interface Dialogs { MuteEveryoneDialog: { exclude?: string[] } }
 *     }
 */
export interface Dialogs {
    ConfirmationDialog: ConfirmationDialogProps;
    MessageDialog: MessageDialogProps;
    TextInputDialog: TextInputDialogProps;
}

/** The bottom sheets, likewise. */
export interface Sheets {}

export type DialogName = keyof Dialogs;
export type SheetName = keyof Sheets;

export type DialogComponents = { [K in DialogName]: ComponentType<Dialogs[K]> };
export type SheetComponents = { [K in SheetName]: ComponentType<Sheets[K]> };

/** Which opening of a dialog is meant: a dialog hides itself and never the one that came after it. */
export type DialogToken = number;

export interface DialogState {
    component?: DialogName;
    componentProps?: object;
    token?: DialogToken;
    sheet?: SheetName;
    sheetProps?: object;
}

/** A catalogue key, or one with what fills its places; then `<b>` in the text draws bold. */
export type TextReference = string | { key: string; params?: Record<string, unknown> };

export interface ModalDialogProps<Value = undefined> {
    /** The dialog stays when this gives, or promises, false, and when it fails. */
    onSubmit?: (value: Value) => unknown;
    /** The dialog stays when this gives false. */
    onCancel?: () => unknown;
    okDisabled?: boolean;
    cancelDisabled?: boolean;
}

export interface ConfirmationDialogProps extends ModalDialogProps {
    title?: TextReference;
    descriptionKey?: TextReference;
    children?: ReactNode;
    cancelLabel?: string;
    confirmLabel?: string;
    isConfirmDestructive?: boolean;
    isConfirmHidden?: boolean;
}

export interface MessageDialogProps extends ModalDialogProps {
    contentKey: TextReference;
}

export interface TextInputDialogProps extends ModalDialogProps<string> {
    titleKey?: string;
    descriptionKey?: TextReference;
    /** A line under the field. */
    messageKey?: string;
    initialValue?: string;
    validateInput?: (value: string) => boolean;
    textInputProps?: object;
    /** Offer no button that cancels. */
    disableCancel?: boolean;
}

declare module '../redux/types' {
    interface RootState {
        'features/base/dialog': DialogState;
    }
    interface Actions {
        OPEN_DIALOG: { component: DialogName; componentProps?: object; token: DialogToken };
        /** Names a dialog, or one opening of it, or neither: then it hides whatever is shown. */
        HIDE_DIALOG: { component?: DialogName; token?: DialogToken };
        OPEN_SHEET: { component: SheetName; componentProps?: object };
        HIDE_SHEET: {};
    }
}
