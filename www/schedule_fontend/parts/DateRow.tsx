interface DateRowProps {
    label: string;
    /** The value as people read it. */
    text: string;
    /** "YYYY-MM-DD", with "THH:mm" when the time counts too. */
    value: string;
    withTime?: boolean;
    disabled?: boolean;
    onChange(value: string): void;
}

/** A row whose tap opens the web view's own picker: its field lies unseen over the text. */
export const DateRow = ({ label, text, value, withTime, disabled, onChange }: DateRowProps) => (
    <li>
        <label class={`row date-row ${disabled ? '' : 'link'}`}>
            <span class='row-text'>{label}</span>
            <span class='row-value'>{text}</span>
            <input
                type={withTime ? 'datetime-local' : 'date'}
                aria-label={label}
                max={withTime ? '9999-12-31T23:59' : '9999-12-31'}
                value={value}
                disabled={disabled}
                onClick={event => {
                    // Where a tap on the field's text does not open the picker by itself.
                    (event.currentTarget as { showPicker?(): void }).showPicker?.();
                }}
                onChange={event => onChange(event.currentTarget.value)}
            />
        </label>
    </li>
);
