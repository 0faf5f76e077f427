import type { ComponentChildren } from 'preact';
import { useState } from 'preact/hooks';

/** The keyboard needs this long to open, and then covers half of the page. */
const KEYBOARD_MS = 500;

function keepInSight({ target }: Event) {
    if (target instanceof HTMLInputElement || target instanceof HTMLTextAreaElement) {
        setTimeout(() => target.scrollIntoView({ block: 'start', behavior: 'smooth' }), KEYBOARD_MS);
    }
}

/** A card of fields; the one in use moves near the top of the page. */
export const Form = ({ children }: { children: ComponentChildren }) => (
    <div class='form' onFocusIn={keepInSight}>
        {children}
    </div>
);

/** A mark out of sight would make the button below the form look dead. */
const showWrong = () =>
    requestAnimationFrame(() =>
        document.querySelector('.current .wrong')?.scrollIntoView({ block: 'center', behavior: 'smooth' })
    );

type Marks<T> = { [K in keyof T]?: string };

/**
 * The texts of a form's fields, and what is wrong with them. A rule gives its warning for a bad text; the warning shows
 * when the user leaves the field and in `check()`, until he comes back to it.
 */
export function useForm<T extends Record<string, string>>(
    start: T,
    rules: { [K in keyof T]?: (text: string) => string | undefined }
) {
    const [values, setValues] = useState(start);
    const [wrong, setWrong] = useState<Marks<T>>({});
    const judge = (name: keyof T, text: string) => rules[name]?.(text);

    return {
        values,
        /** What a `<Field>` needs. */
        field: (name: keyof T & string) => ({
            value: values[name],
            error: wrong[name],
            onChange: (text: string) => setValues(now => ({ ...now, [name]: text })),
            onFocus: () => setWrong(now => ({ ...now, [name]: undefined })),
            onBlur: () => setWrong(now => ({ ...now, [name]: judge(name, values[name]) }))
        }),
        /** Marks every wrong field; true when there is none. */
        check() {
            const marks: Marks<T> = {};

            for (const name of Object.keys(values)) {
                marks[name as keyof T] = judge(name, values[name]);
            }
            setWrong(marks);
            showWrong();

            return Object.keys(marks).every(name => marks[name] === undefined);
        }
    };
}
