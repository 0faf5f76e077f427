import { TextInputDialog } from '../../base/dialog/components/TextInputDialog';
import { useDispatch } from '../../base/redux/hooks';
import { onSetDisplayName } from '../functions';
import type { DisplayNamePromptProps } from '../types';

export function DisplayNamePrompt({ onPostSubmit, validateInput }: DisplayNamePromptProps) {
    const dispatch = useDispatch();

    return (
        <TextInputDialog
            descriptionKey='dialog.enterDisplayName'
            disableCancel
            onSubmit={onSetDisplayName(dispatch, onPostSubmit)}
            titleKey='dialog.displayNameRequired'
            validateInput={validateInput}
        />
    );
}
