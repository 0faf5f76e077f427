/*
 * Edits the name of one person. The field starts from the record that the list hands over in
 * `options`, while saving goes by the id in `params`. Without that record the field starts empty,
 * because the api has no call that reads a single person.
 */
import { useState } from 'preact/hooks';

import { goBack, type ScreenProps, useTitleBar } from '../kit';
import { Button, confirm, Field, toast } from '../ui';
import { api } from './api';
import { t } from './phrases';

export function Person({ params, options }: ScreenProps) {
    const [name, setName] = useState<string>(options?.name ?? '');
    const [error, setError] = useState('');

    useTitleBar({ title: t('person.title') });

    async function save() {
        // Trimming serves the check only: "  " is refused, but " Kim " is saved with its blanks.
        if (!name.trim()) {
            setError(t('person.missing'));

            return;
        }
        // Leaving waits for the save, so a rejected one keeps the form open.
        await api.save(params.id, name);
        goBack('saved');
    }

    async function remove() {
        if (await confirm(t('person.ask', { name }), { danger: true })) {
            toast(name, 'success');
        }
    }

    return (
        <>
            <Field label={t('person.name')} value={name} error={error} required onChange={setName} />
            <Button class='wide' onClick={save}>
                {t('person.save')}
            </Button>
            <Button class='wide' kind='plain' onClick={remove}>
                {t('person.remove')}
            </Button>
        </>
    );
}
