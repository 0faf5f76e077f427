import type { ComponentChildren } from 'preact';

import { lineIcons } from './icons';

const Icon = lineIcons({ search: 'M11 4a7 7 0 1 0 0 14 7 7 0 0 0 0-14zM16 16l5 5' });

interface SearchBarProps {
    value: string;
    placeholder: string;
    autofocus?: boolean;
    onChange(text: string): void;
    onFocus?(): void;
    /** The search key of the keyboard. */
    onSearch?(): void;
    /** Buttons beside the field. */
    children?: ComponentChildren;
}

/** Stays at the top of a page that scrolls. */
export const SearchBar = ({ value, placeholder, autofocus, onChange, onFocus, onSearch, children }: SearchBarProps) => (
    <div class='search-line'>
        <label>
            <Icon name='search' size={18} />
            <input
                type='search'
                value={value}
                placeholder={placeholder}
                aria-label={placeholder}
                autofocus={autofocus}
                onFocus={onFocus}
                onKeyDown={event => event.key === 'Enter' && onSearch?.()}
                onInput={event => onChange(event.currentTarget.value)}
            />
        </label>
        {children}
    </div>
);
