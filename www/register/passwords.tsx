import { useState } from 'preact/hooks';

import { cantInputChinese, matchPassword, mustHasWordAndNumber } from '../foundation/kit';
import { Field, toast } from '../foundation/ui';
import { t } from './phrases';

const PASSWORD_SIZE = { min: 6, max: 20 };

export const hasPasswordLength = (text: string) =>
    text.trim().length >= PASSWORD_SIZE.min && text.trim().length <= PASSWORD_SIZE.max;

/** Whether a text may become the password of a new account. */
export const maySuit = (text: string) => hasPasswordLength(text) && !cantInputChinese(text);

/** What is wrong with a new password that was typed twice, if anything. */
export function complaintAbout(password: string, again: string) {
    if (!matchPassword(password.trim())) {
        return 'notLegal';
    }
    if (password !== again) {
        return 'noEqual';
    }

    return mustHasWordAndNumber(password) ? undefined : 'noMatch';
}

/** A new password, typed twice. What can't belong to one is told while the user types. */
export function usePasswords() {
    const [values, setValues] = useState(['', '']);

    function change(place: number, text: string) {
        const before = values[place];
        const fits = text.slice(0, PASSWORD_SIZE.max);

        if (text !== fits) {
            toast(t('accountMsg.error.exceed20'), 'plain', 1000);
        } else if (text.length > before.length && cantInputChinese(text)) {
            toast(t('accountMsg.error.notMeetRules'), 'plain', 1000);
        }
        setValues(now => now.map((value, at) => (at === place ? fits : value)));
    }

    return { values, change };
}

interface PasswordFieldsProps {
    passwords: ReturnType<typeof usePasswords>;
    labels: [string, string];
    shown?: boolean;
}

export const PasswordFields = ({ passwords: { values, change }, labels, shown }: PasswordFieldsProps) => (
    <>
        {labels.map((label, place) => (
            <Field
                key={label}
                type={shown ? 'text' : 'password'}
                label={label}
                value={values[place]}
                onChange={text => change(place, text)}
            />
        ))}
    </>
);
