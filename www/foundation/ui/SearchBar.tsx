import type { ComponentChildren, RefObject } from 'preact';
import { useState } from 'preact/hooks';

import { useBackKey } from '../nav';
import { lineIcons } from './icons';

const Icon = lineIcons({ search: 'M11 4a7 7 0 1 0 0 14 7 7 0 0 0 0-14zM16 16l5 5', close: 'M6 6l12 12M18 6L6 18' });

interface SearchBarProps {
    value: string;
    placeholder: string;
    autofocus?: boolean;
    onChange?(text: string): void;
    onFocus?(): void;
    /** The searching is done on another page: a tap opens that, and nothing can be typed here. */
    onOpen?(): void;
    /** What the button is called that empties the field, if there shall be one. */
    clear?: string;
    /** The search key of the keyboard. */
    onSearch?(): void;
    /** Buttons beside the field. */
    children?: ComponentChildren;
}

/** Stays at the top of a page that scrolls. */
export const SearchBar = ({
    value,
    placeholder,
    autofocus,
    clear,
    onChange,
    onFocus,
    onOpen,
    onSearch,
    children
}: SearchBarProps) => (
    <div class='search-line'>
        <label>
            <Icon name='search' size={18} />
            <input
                type='search'
                value={value}
                placeholder={placeholder}
                aria-label={placeholder}
                autofocus={autofocus}
                readOnly={onOpen !== undefined}
                onClick={onOpen}
                onFocus={onFocus}
                onKeyDown={event => event.key === 'Enter' && onSearch?.()}
                onInput={event => onChange?.(event.currentTarget.value)}
            />
            {clear && value && (
                <button
                    type='button'
                    aria-label={clear}
                    // The field keeps the focus, and with it the keyboard.
                    onMouseDown={event => event.preventDefault()}
                    onClick={() => onChange?.('')}
                >
                    <Icon name='close' size={16} />
                </button>
            )}
        </label>
        {children}
    </div>
);

interface SearchPageProps {
    placeholder: string;
    /** The text of the button that leaves the search. */
    cancel: string;
    results(text: string): ComponentChildren;
    /** What the page scrolls in. */
    scroller?: RefObject<HTMLDivElement | null>;
    children: ComponentChildren;
}

/** A page with a search bar. The results cover it, as a page of their own would, until the user leaves the search. */
export function SearchPage({ placeholder, cancel, results, scroller, children }: SearchPageProps) {
    const [searching, setSearching] = useState(false);
    const [text, setText] = useState('');

    /** The field may have kept the focus when the user left the last search. */
    function search(typed: string) {
        setText(typed);
        setSearching(true);
    }

    function leave() {
        setText('');
        setSearching(false);
    }

    return (
        <div class='screen'>
            <SearchBar value={text} placeholder={placeholder} onChange={search} onFocus={() => setSearching(true)}>
                {searching && (
                    <button type='button' onClick={leave}>
                        {cancel}
                    </button>
                )}
            </SearchBar>
            {searching && <Results onLeave={leave}>{results(text)}</Results>}
            <div class='scroller' ref={scroller} hidden={searching}>
                {children}
            </div>
        </div>
    );
}

function Results({ onLeave, children }: { onLeave(): void; children: ComponentChildren }) {
    useBackKey(onLeave);

    return <div class='scroller'>{children}</div>;
}
