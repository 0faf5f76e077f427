import type { ComponentChildren, RefObject } from 'preact';
import { useId, useLayoutEffect, useRef } from 'preact/hooks';

interface FieldProps {
    label: string;
    value: string;
    onChange(value: string): void;
    type?: 'text' | 'tel' | 'number' | 'email' | 'password' | 'date' | 'time' | 'datetime-local' | 'multiline';
    placeholder?: string;
    required?: boolean;
    maxLength?: number;
    /** What is wrong with the value, told below it. */
    error?: string;
    disabled?: boolean;
    autofocus?: boolean;
    children?: ComponentChildren;
}

export function Field({ label, value, onChange, type = 'text', error, required, children, ...rest }: FieldProps) {
    const id = useId();
    const shared = {
        id,
        value,
        required,
        'aria-label': label ? undefined : rest.placeholder,
        'aria-invalid': Boolean(error),
        'aria-describedby': error && `${id}-error`,
        ...rest
    };

    return (
        <div class={`field ${error ? 'wrong' : ''}`}>
            {label && (
                <label for={id} class={required ? 'required' : undefined}>
                    {label}
                </label>
            )}
            {type === 'multiline' ? (
                <textarea {...shared} rows={3} onInput={event => onChange(event.currentTarget.value)} />
            ) : (
                <input {...shared} type={type as 'text'} onInput={event => onChange(event.currentTarget.value)} />
            )}
            {children}
            {error && (
                <p id={`${id}-error`} class='field-error'>
                    {error}
                </p>
            )}
        </div>
    );
}

interface GrowingTextProps {
    value: string;
    onChange(value: string): void;
    placeholder?: string;
    autofocus?: boolean;
    readOnly?: boolean;
    onFocus?(): void;
    field?: RefObject<HTMLTextAreaElement | null>;
}

/** A text box that grows with its text; `max-height` in its style sheet ends that, and the text scrolls. */
export function GrowingText({ value, onChange, field, placeholder, ...rest }: GrowingTextProps) {
    const own = useRef<HTMLTextAreaElement>(null);
    const box = field ?? own;

    // biome-ignore lint/correctness/useExhaustiveDependencies: another text may need another height.
    useLayoutEffect(() => {
        const { style } = box.current!;

        style.height = 'auto';
        style.height = `${box.current!.scrollHeight}px`;
    }, [value]);

    return (
        <textarea
            {...rest}
            ref={box}
            class='growing'
            rows={1}
            value={value}
            placeholder={placeholder}
            aria-label={placeholder}
            onInput={event => onChange(event.currentTarget.value)}
        />
    );
}

interface SwitchProps {
    label: string;
    checked: boolean;
    disabled?: boolean;
    onChange(checked: boolean): void;
}

export const Switch = ({ label, checked, disabled, onChange }: SwitchProps) => (
    <label class='row'>
        <span class='row-text'>{label}</span>
        <input
            type='checkbox'
            role='switch'
            aria-checked={checked}
            class='switch'
            checked={checked}
            disabled={disabled}
            onChange={event => onChange(event.currentTarget.checked)}
        />
    </label>
);
