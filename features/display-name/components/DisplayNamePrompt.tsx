/*
 * Asks for a display name and stores it in the settings; hasDisplayName serves as the dialog's
 * check of the input.
 */
import { TextInputDialog } from '../../base/dialog/components/TextInputDialog';
import { useDispatch } from '../../base/redux/hooks';
import { updateSettings } from '../../base/settings/actions';
import { hasDisplayName } from '../functions';
import type { DisplayNamePromptProps } from '../types';

export function DisplayNamePrompt({ canGoBack, onPostSubmit }: DisplayNamePromptProps) {
    const dispatch = useDispatch();

    return (
        <TextInputDialog
            cancelDisabled={!canGoBack}
            descriptionKey='dialog.enterDisplayName'
            disableCancel
            onSubmit={displayName => {
                // onPostSubmit counts on the name being stored, so this has to come first.
                dispatch(updateSettings({ displayName }));
                onPostSubmit?.();
            }}
            titleKey='dialog.displayNameRequired'
            validateInput={hasDisplayName}
        />
    );
}
