import { useState } from 'preact/hooks';

export interface ChoiceOptions {
    multiple?: boolean;
    /** Keys chosen before. */
    selected?: string[];
    /** How many at most; no limit below 1. */
    limit?: number;
}

/** What is ticked in a picker, in the order of the taps. Without `multiple` the first tap is the choice. */
export function useChoice(
    { multiple = true, selected = [], limit = -1 }: ChoiceOptions,
    finish: (keys: string[]) => void
) {
    const [chosen, setChosen] = useState(selected);
    const full = limit > 0 && chosen.length >= limit;

    function toggle(key: string) {
        if (!multiple) {
            finish([key]);
        } else if (chosen.includes(key)) {
            setChosen(chosen.filter(each => each !== key));
        } else if (!full) {
            setChosen([...chosen, key]);
        }
    }

    return { chosen, full, toggle };
}
