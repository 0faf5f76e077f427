/*
 * Holds the behaviour that modal dialogs share. The token from the context travels with each
 * request to hide, so the reducer can tell this opening from a later one. Texts go through a
 * second hook, which turns a reference into something to draw.
 */
import { createContext, useContext, useState } from 'react';
import { useTranslation } from 'react-i18next';

import { useDispatch } from '../redux/hooks';
import { renderHTML } from '../ui/functions';
import { logger } from './logger';
import type { DialogToken, ModalDialogProps, TextReference } from './types';

/** The opening that a dialog was drawn for. */
export const DialogTokenContext = createContext<DialogToken | undefined>(undefined);

/** The sheet is closed already and only slides away. */
export const SheetLeavingContext = createContext(false);

/** What every modal dialog does when it is submitted or cancelled. */
export function useModalDialog<Value = undefined>({
    cancelDisabled,
    okDisabled,
    onCancel,
    onSubmit
}: ModalDialogProps<Value>) {
    const dispatch = useDispatch();
    const token = useContext(DialogTokenContext);
    const [submitting, setSubmitting] = useState(false);
    // A submission may end after another dialog has opened; the token keeps that one open. Without
    // a provider the token is undefined, and the reducer then hides whatever is shown.
    const hide = () => dispatch({ type: 'HIDE_DIALOG', token });

    return {
        submitting,
        cancel() {
            // Only a plain false keeps the dialog: a promise isn't awaited here, unlike in
            // `submit`.
            if (!cancelDisabled && onCancel?.() !== false) {
                hide();
            }
        },
        async submit(value: Value) {
            if (okDisabled || submitting) {
                return;
            }
            setSubmitting(true);
            try {
                // Without `onSubmit` this is undefined, so the dialog hides.
                if ((await onSubmit?.(value)) !== false) {
                    hide();
                }
            } catch (error) {
                logger.warn('A dialog could not be submitted', error);
            }
            // Reached after a failure too, so that the user can try again.
            setSubmitting(false);
        }
    };
}

/** Looks up what a dialog says. */
export function useText() {
    const { t } = useTranslation();

    return (text: TextReference | undefined) => {
        if (!text) {
            return undefined;
        }

        return typeof text === 'string' ? t(text) : renderHTML(t(text.key, text.params));
    };
}
