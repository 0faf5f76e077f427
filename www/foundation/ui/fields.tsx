import type { ComponentChildren, RefObject } from 'preact';
import { useLayoutEffect, useRef, useState } from 'preact/hooks';

import { ownText } from '../phrases';

let lastId = 0;

/** Preact's own ids are unique within one drawn tree only, and every screen and dialog is one. */
const useOwnId = () => useState(() => `field-${++lastId}`)[0];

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
    /** Shows a button that empties the field. */
    clearable?: boolean;
    onFocus?(): void;
    onBlur?(): void;
    children?: ComponentChildren;
}

export function Field(props: FieldProps) {
    const { label, value, onChange, type = 'text', error, required, clearable, children, ...rest } = props;
    const id = useOwnId();
    // Such a field looks like an empty row; browsers write into an empty date themselves.
    const isBlank = !value && !rest.placeholder && !/date|time/.test(type);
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
        <div class={`field ${error ? 'wrong' : ''} ${clearable ? 'clearable' : ''} ${isBlank ? 'blank' : ''}`}>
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
            {clearable && value && (
                <button
                    type='button'
                    class='field-clear'
                    aria-label={`${ownText('field.clear')} ${label}`}
                    onClick={() => {
                        onChange('');
                        document.getElementById(id)?.focus();
                    }}
                />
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

interface PickFieldProps {
    label: string;
    /** What was picked, else the placeholder is shown. */
    children?: ComponentChildren;
    placeholder?: string;
    required?: boolean;
    error?: string;
    onClick(): void;
}

/** A row of a form whose value is picked elsewhere. */
export const PickField = ({ label, children, placeholder, required, error, onClick }: PickFieldProps) => (
    <button type='button' class={`field pick ${error ? 'wrong' : ''}`} onClick={onClick}>
        <span class={required ? 'label required' : 'label'}>{label}</span>
        <span class='picked'>{children || <span class='placeholder'>{placeholder}</span>}</span>
        {error && <span class='field-error'>{error}</span>}
    </button>
);

interface RadioFieldProps<T extends string> {
    label: string;
    choices: { text: string; value: T }[];
    value: T;
    required?: boolean;
    /** Also told when the user taps what is chosen already. */
    onChange(value: T): void;
}

export function RadioField<T extends string>({ label, choices, value, required, onChange }: RadioFieldProps<T>) {
    const name = useOwnId();

    return (
        <div class='field' role='radiogroup' aria-label={label}>
            <span class={required ? 'label required' : 'label'}>{label}</span>
            <div class='radios'>
                {choices.map(choice => (
                    <label key={choice.value}>
                        <input
                            type='radio'
                            name={name}
                            checked={choice.value === value}
                            onClick={() => onChange(choice.value)}
                        />
                        {choice.text}
                    </label>
                ))}
            </div>
        </div>
    );
}

interface GrowingTextProps {
    value: string;
    onChange(value: string): void;
    placeholder?: string;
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
        // The line that is being written moves down, behind what stands below.
        if (document.activeElement === box.current) {
            box.current!.scrollIntoView({ block: 'nearest' });
        }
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
    /** Unset when nobody knows how it stands. */
    checked: boolean | undefined;
    disabled?: boolean;
    onChange(checked: boolean): void;
}

export const Switch = ({ label, checked, disabled, onChange }: SwitchProps) => (
    <label class='row'>
        <span class='row-text'>{label}</span>
        <input
            type='checkbox'
            role='switch'
            aria-checked={checked ?? 'mixed'}
            class='switch'
            checked={Boolean(checked)}
            disabled={disabled}
            onChange={({ currentTarget }) => {
                const wanted = currentTarget.checked;

                // The page decides. A switch that moved by itself would stay so when it decides against it.
                currentTarget.checked = Boolean(checked);
                onChange(wanted);
            }}
        />
    </label>
);
