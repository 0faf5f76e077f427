/*
 * Lets a user with a verified phone number choose a new password or skip that, and both ways end
 * in the same sign-in. The button checks the two typed fields first, while skipping sends an empty
 * password past every check. What goes out besides the password, signIn reads from the session
 * entries itself, so the phone number here is for display only.
 */
import { getItem, SESSION, useTitleBar } from '../../foundation/kit';
import { alert, Button, Form } from '../../foundation/ui';
import { complaintAbout, hasPasswordLength, PasswordFields, usePasswords } from '../passwords';
import { t } from '../phrases';
import { signIn, tellFailure, withCountry } from '../signIn';

export function ResetPassword() {
    const passwords = usePasswords();
    const [password, again] = passwords.values;
    const phone = getItem(SESSION.PHONE_NUMBER);

    // Failures end here in a message, so callers need no catch of their own. While another attempt
    // runs, signIn returns at once and this resolves without having done anything.
    const enter = (chosen: string) =>
        signIn({ password: chosen }).catch(error =>
            tellFailure(error, { invalid: t('resetPassword.error.invalid'), failed: t('resetPassword.error.failed') })
        );

    async function reset() {
        const complaint = complaintAbout(password, again);

        if (complaint) {
            await alert(t(complaint === 'noEqual' ? 'resetPassword.message.noEqual' : 'resetPassword.message.noMatch'));
        } else {
            // Spaces around the password are cut off here, after the check has seen both fields as
            // they were typed.
            await enter(password.trim());
        }
    }

    useTitleBar({
        title: t('resetPassword.title'),
        right: [{ title: t('resetPassword.button.skip'), hook: 'cordovaEvents.pass', onTap: () => enter('') }]
    });

    return (
        <>
            <p class='note'>{t('resetPassword.content.skipIntoApp')}</p>
            <p class='note'>
                {t('resetPassword.content.phone')}
                {phone ? withCountry(phone) : t('resetPassword.content.noFound')}
            </p>
            <Form>
                <PasswordFields
                    passwords={passwords}
                    labels={[t('resetPassword.placeholder.input'), t('resetPassword.placeholder.inputAgain')]}
                />
            </Form>
            <p class='note'>{t('resetPassword.content.passwordRule')}</p>
            <Button class='wide' disabled={!passwords.values.every(hasPasswordLength)} onClick={reset}>
                {t('resetPassword.button.intoApp')}
            </Button>
        </>
    );
}
