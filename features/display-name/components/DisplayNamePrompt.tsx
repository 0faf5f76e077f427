import { useDispatch } from 'react-redux';

import { TextInputDialog } from '../../base/dialog/components/TextInputDialog';
import type { Dispatch } from '../../base/redux/types';
import { onSetDisplayName } from '../functions';
import type { DisplayNamePromptProps } from '../types';

export function DisplayNamePrompt({ onPostSubmit, validateInput }: DisplayNamePromptProps) {
    const dispatch = useDispatch<Dispatch>();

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
