/*
 * Lets the user choose from a list of sample files and files added from the computer, and hands
 * the chosen ones to the caller of pickFiles. The list belongs to the module, not to the
 * component, so added files are still there when the picker is opened again. Selection works on
 * keys, which are turned back into files at the end.
 */
import { useState } from 'preact/hooks';

import { ask } from '../layers';
import { t } from '../texts';
import { Icon } from './icons';
import { Screen } from './parts';
import { type ChoiceOptions, useChoice } from './useChoice';

export interface PhoneFile {
    key: string;
    file: File;
}

/**
 * The name doubles as the key, so sample names have to differ.
 */
const text = (name: string, content: string) => ({
    key: name,
    file: new File([content], name, { type: 'text/plain' })
});

/**
 * The last sample repeats 42 bytes 400 times; its 16800 bytes are shown as 17 KB, since sizes are
 * rounded up.
 */
const files: PhoneFile[] = [
    text('Minutes.txt', 'Present: Anna, Ben, Chen.\nNext meeting on Monday.\n'),
    text('预算 2026.csv', '部门,预算\n研发,120000\n设计,45000\n'),
    text('Readme.md', '# Quorvane\n\nNotes from the last workshop.\n'.repeat(400))
];

function FilePicker(props: ChoiceOptions & { done(files: PhoneFile[]): void; cancel(): void }) {
    const { multiple = true } = props;
    // The list is no state of the component, so a counter is raised to make it render again.
    const [, redraw] = useState(0);
    // The result follows the order of the list, not the order of choosing.
    const finish = (keys: string[]) => props.done(files.filter(({ key }) => keys.includes(key)));
    // Without multiple there is no button for finishing, so finish is also handed over here.
    const { chosen, full, toggle } = useChoice(props, finish);

    function add(list: FileList | null) {
        for (const file of list ?? []) {
            // New files go to the front one by one: adding a and then b lists b first.
            files.unshift({ key: `${file.name}-${file.lastModified}`, file });
        }
        redraw(count => count + 1);
    }

    return (
        <Screen title={t('pickFiles')} onClose={props.cancel} onDone={multiple ? () => finish(chosen) : undefined}>
            <label class='row'>
                <Icon name='plus' />
                {t('fromComputer')}
                <input type='file' multiple={multiple} onChange={event => add(event.currentTarget.files)} />
            </label>
            {files.map(({ key, file }) => (
                <button
                    type='button'
                    class='row person'
                    key={key}
                    aria-pressed={chosen.includes(key)}
                    disabled={full && !chosen.includes(key)}
                    onClick={() => toggle(key)}
                >
                    <Icon name='file' />
                    <span class='two-lines'>
                        <b>{file.name}</b>
                        <small>{Math.ceil(file.size / 1024)} KB</small>
                    </span>
                    {multiple && <span class='tick'>{chosen.includes(key) && <Icon name='check' size={16} />}</span>}
                </button>
            ))}
        </Screen>
    );
}

export const pickFiles = (options: ChoiceOptions) =>
    ask<PhoneFile[]>((done, cancel) => <FilePicker {...options} done={done} cancel={cancel} />);
