import type { ComponentChildren } from 'preact';
import { useState } from 'preact/hooks';

import { Spinner } from './states';

interface BranchProps<Level> {
    title: string;
    /** For a tree to choose from: then only the mark at the end opens the branch. */
    chosen?: boolean;
    onChoose?(): void;
    /** Called when the branch opens for the first time; gives nothing when it failed, which `load` has told. */
    load(): Promise<Level | undefined>;
    /** The list items below. */
    children(level: Level): ComponentChildren;
}

/** One branch of a tree that loads level by level. What was loaded stays when the branch closes. */
export function Branch<Level>({ title, chosen, onChoose, load, children }: BranchProps<Level>) {
    const [level, setLevel] = useState<Level>();
    const [open, setOpen] = useState(false);
    const [busy, setBusy] = useState(false);

    async function toggle({ detail: taps }: MouseEvent) {
        // The second tap of a double tap would close what the first one opened.
        if (taps > 1) {
            return;
        }
        if (level !== undefined) {
            setOpen(!open);

            return;
        }
        setBusy(true);
        const loaded = await load();

        setBusy(false);
        setLevel(() => loaded);
        setOpen(loaded !== undefined);
    }

    const state = { 'aria-expanded': open, 'aria-busy': busy, disabled: busy, onClick: toggle };
    const mark = busy ? <Spinner /> : <span class='branch-mark' />;

    return (
        <li class='branch'>
            {onChoose ? (
                <div class='branch-row'>
                    <button type='button' class='row choice' aria-pressed={chosen} onClick={onChoose}>
                        <span class='row-text'>{title}</span>
                    </button>
                    <button type='button' class='branch-open' aria-label={title} {...state}>
                        {mark}
                    </button>
                </div>
            ) : (
                <button type='button' class='row' {...state}>
                    <span class='row-text'>{title}</span>
                    {mark}
                </button>
            )}
            {level !== undefined && <ul hidden={!open}>{children(level)}</ul>}
        </li>
    );
}
