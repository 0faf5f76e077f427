/*
 * Shows a text dialog for the password and hands what is typed to setPassword together with the
 * join method of the conference it was opened for. Cancelling navigates away, but only while that
 * conference is the one the state marks as waiting for a password.
 */
import { setPassword } from '../../base/conference/actions';
import { TextInputDialog } from '../../base/dialog/components/TextInputDialog';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import { appNavigate } from '../../meeting-entry/actions';
import type { RoomLockPromptProps } from '../types';

/** Asks for the password of a locked room; without one there is no way in. */
export function RoomLockPrompt({ conference, wasRefused }: RoomLockPromptProps) {
    const dispatch = useDispatch();
    // With 6, say, the field brings up a number pad and takes six characters at most; without a
    // number it takes any text.
    const digits = useSelector(state => state['features/base/config'].roomPasswordNumberOfDigits);
    // The state may have moved on while the dialog is open; cancelling then must not navigate away
    // from whatever came next.
    const isWaiting = useSelector(state => state['features/base/conference'].passwordRequired === conference);

    return (
        <TextInputDialog
            descriptionKey='dialog.passwordLabel'
            messageKey={wasRefused ? 'dialog.incorrectRoomLockPassword' : undefined}
            onCancel={() => {
                if (isWaiting) {
                    dispatch(appNavigate());
                }
            }}
            onSubmit={password => {
                dispatch(setPassword(conference, conference.join, password));
            }}
            textInputProps={{
                autoCapitalize: 'none',
                secureTextEntry: true,
                ...(digits && { keyboardType: 'number-pad', maxLength: digits })
            }}
            titleKey='dialog.password'
            validateInput={password => password !== ''}
        />
    );
}
