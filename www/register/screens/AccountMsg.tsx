/*
 * Asks for a name and a password typed twice, and signs in with them. The button stays locked
 * until the name fits and `maySuit` accepts both passwords; `submit` then compares them through
 * `complaintAbout` before anything is sent. A failed sign-in is told by `tellFailure`, whose
 * answer decides whether the page closes.
 */
import { useState } from 'preact/hooks';

import { getDomainsSetting, isNameLength, useClose, useTitleBar } from '../../foundation/kit';
import { alert, Button, Field, Form, Switch, toast } from '../../foundation/ui';
import { complaintAbout, maySuit, PasswordFields, usePasswords } from '../passwords';
import { t } from '../phrases';
import { signIn, tellFailure, WELCOME } from '../signIn';

declare global {
    interface Window {
        /** The name that whoever opened the page knows already. */
        REGISTER_NICKNAME?: string;
    }
}

export function AccountMsg() {
    const [name, setName] = useState(window.REGISTER_NICKNAME ?? '');
    const [shown, setShown] = useState(false);
    const passwords = usePasswords();
    const [password, again] = passwords.values;
    const close = useClose();
    // Asked once, when the screen appears, and kept as a promise that `submit` awaits. A failure
    // turns into undefined, so it can't keep anyone from signing in.
    const [settings] = useState(() => getDomainsSetting().catch(() => undefined));

    useTitleBar({ title: t('accountMsg.title') });

    async function submit() {
        const complaint = complaintAbout(password, again);

        if (complaint) {
            await alert(t(`accountMsg.error.${complaint}`));

            return;
        }
        // Where only administrators found organizations, the welcome screen has nothing to offer.
        const { permission = 'admin' } = (await settings)?.org_settings ?? {};
        // The screen doesn't ask for birthday and gender, so the present moment and 'male' are
        // sent in their place.
        const details = { name: name.trim(), password: password.trim(), birthday: Date.now(), gender: 'male' } as const;

        try {
            // Settings that didn't load count as 'admin' as well, and then `WELCOME` isn't passed.
            await signIn(details, permission === 'admin' ? '' : WELCOME);
        } catch (error) {
            const texts = { invalid: t('accountMsg.error.invalid'), failed: t('accountMsg.error.failed') };

            if (await tellFailure(error, texts)) {
                close();
            }
        }
    }

    // A name that is too long is still kept, so the field shows what was typed; `isNamed` locks
    // the button until it is shortened.
    function changeName(text: string) {
        if (!isNameLength(text)) {
            toast(t('accountMsg.error.exceed40'), 'plain', 1000);
        }
        setName(text);
    }

    // Blanks alone make no name, but they do count towards the length, as `isNameLength` gets the
    // untrimmed text.
    const isNamed = name.trim() !== '' && isNameLength(name);

    return (
        <>
            <Form>
                <Field label={t('accountMsg.placeholder.name')} value={name} onChange={changeName} />
                <PasswordFields
                    passwords={passwords}
                    labels={[t('resetPassword.placeholder.input'), t('accountMsg.placeholder.inputAgain')]}
                    shown={shown}
                />
                <Switch label={t('accountMsg.button.display')} checked={shown} onChange={setShown} />
            </Form>
            <p class='note'>{t('accountMsg.placeholder.passwordRule')}</p>
            <Button class='wide' disabled={!isNamed || !passwords.values.every(maySuit)} onClick={submit}>
                {t('accountMsg.button.intoApp')}
            </Button>
        </>
    );
}
