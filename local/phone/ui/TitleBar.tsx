/*
 * Draws the bar over a web view from the fields of that view: buttons left and right, the title
 * between them, or a search field in place of it all. Nearly everything a tap does goes out
 * through the functions of `views`, which run a script in the page, close the view or press back.
 * The bar itself keeps only whether a menu is open. A locked view disables the buttons of the bar,
 * and `runScript` checks the lock again.
 */
import { useState } from 'preact/hooks';

import type { HostButton } from '../../../www/foundation/bridge/services';
import type { WebView } from '../state';
import { t } from '../texts';
import { cancelSearch, closeView, pressBack, runScript } from '../views';
import { Icon, iconFor, themeColor } from './icons';
import { takeFocus } from './parts';

/**
 * Picks dark or white text for a background by its weighted brightness. "#ffcc00" gives 76.5 +
 * 120.36 + 0 = 196.86, above 150, so dark; "#3366cc" gives 15.3 + 60.18 + 22.44 = 97.92, so white.
 */
const readable = (color: string) => {
    const [red, green, blue] = (/^#(..)(..)(..)$/.exec(color) ?? []).slice(1).map(part => Number.parseInt(part, 16));

    // A colour not written as "#" and six characters, such as "#fff" or a name, leaves `red`
    // undefined and gets the dark text.
    return red === undefined || red * 0.3 + green * 0.59 + blue * 0.11 > 150 ? '#1c2430' : '#ffffff';
};

function ButtonFace({ icon, title, tintColor }: HostButton) {
    const name = iconFor(icon);

    // Must come before `name` is used: `iconFor` knows no picture data and would answer "ring" for
    // it. "base64:" is a short form that no browser loads, so it is made into a full PNG data URL;
    // "data:" goes through as it is.
    if (/^(data:|base64:)/.test(icon)) {
        return <img src={icon.replace(/^base64:/, 'data:image/png;base64,')} width='24' height='24' alt={title} />;
    }

    // The title stands in only when the icon is empty or "-1"; unknown icons already have a name,
    // "ring".
    return name ? <Icon name={name} color={themeColor(tintColor)} /> : <span>{title}</span>;
}

/** A tap on a button of the page runs its script there. */
const Button = ({ view, button, onClick }: { view: WebView; button: HostButton; onClick?(): void }) => (
    <button
        type='button'
        class='plain'
        aria-label={button.title.trim() || button.value || button.icon}
        disabled={button.disable || view.locked}
        onClick={onClick ?? (() => runScript(view, button.value))}
    >
        <ButtonFace {...button} />
    </button>
);

/**
 * One place on the right of the bar. The first button of the group is the one on show; if its
 * action is "list", it opens a menu of the others instead of running its own script.
 */
function Group({ view, group }: { view: WebView; group: HostButton[] }) {
    const [open, setOpen] = useState(false);
    const [first, ...rest] = group;

    if (!first) {
        return null;
    }
    // Without "list" only the first button is drawn, and the rest of the group is left out.
    if (first.action !== 'list') {
        return <Button view={view} button={first} />;
    }

    return (
        <div class='menu-holder'>
            <Button view={view} button={first} onClick={() => setOpen(!open)} />
            {open && (
                <>
                    <button type='button' class='backdrop' aria-label={t('cancel')} onClick={() => setOpen(false)} />
                    <div class='menu' role='menu'>
                        {rest.map(button => (
                            <button
                                type='button'
                                role='menuitem'
                                key={button.title + button.value}
                                disabled={button.disable}
                                onClick={() => {
                                    setOpen(false);
                                    // The entries are disabled by their own flag alone. If the
                                    // view gets locked while the menu is open, `runScript` is what
                                    // drops the tap.
                                    runScript(view, button.value);
                                }}
                            >
                                {iconFor(button.icon) && <ButtonFace {...button} />}
                                {button.title}
                            </button>
                        ))}
                    </div>
                </>
            )}
        </div>
    );
}

function LeftButtons({ view }: { view: WebView }) {
    // Buttons set by the page replace back and close altogether. An empty list counts as set too,
    // and leaves this side bare.
    if (view.left) {
        return view.left.map(button => <Button view={view} button={button} key={button.value + button.title} />);
    }

    // A `leftScript` takes over the back button. Without one it does the same as the back key, so
    // a layer or a search on top is dealt with before the view is closed.
    return (
        <>
            {view.showBack && (
                <button
                    type='button'
                    class='plain'
                    aria-label='Back'
                    disabled={view.locked}
                    onClick={() => (view.leftScript ? runScript(view, view.leftScript) : void pressBack())}
                >
                    <Icon name='back' />
                </button>
            )}
            {view.showClose && (
                <button
                    type='button'
                    class='plain'
                    aria-label='Close'
                    disabled={view.locked}
                    onClick={() => closeView(view)}
                >
                    <Icon name='close' />
                </button>
            )}
        </>
    );
}

/**
 * The page hears of each keystroke as "input", of the submitted text as "search" and, through
 * `cancelSearch`, of "cancel". Submitting leaves the bar open; only `view.search` being cleared
 * takes it away.
 */
function SearchBar({ view, search }: { view: WebView; search: NonNullable<WebView['search']> }) {
    return (
        <form
            class='title-bar searching'
            onSubmit={event => {
                // Otherwise the browser would submit the form itself and load the phone's own page
                // anew.
                event.preventDefault();
                search.send('search', String(new FormData(event.currentTarget).get('text')));
            }}
        >
            <input
                name='text'
                type='search'
                autocomplete='off'
                placeholder={search.hint || t('search')}
                ref={takeFocus}
                onInput={event => search.send('input', event.currentTarget.value)}
            />
            <button type='button' class='plain' onClick={() => cancelSearch(view)}>
                {t('cancel')}
            </button>
        </form>
    );
}

export function TitleBar({ view }: { view: WebView }) {
    if (view.search) {
        return <SearchBar view={view} search={view.search} />;
    }
    // Without a colour from the page no inline style is set, so the style sheet decides both
    // background and text.
    const colors = view.color ? { background: view.color, color: readable(view.color) } : {};

    return (
        <header class='title-bar' style={colors} data-locked={view.locked}>
            <div class='buttons'>
                <LeftButtons view={view} />
            </div>
            <h1 title={view.title}>{view.title}</h1>
            <div class='buttons'>
                {view.right.map(group => (
                    <Group view={view} group={group} key={group.map(({ title, value }) => title + value).join()} />
                ))}
            </div>
        </header>
    );
}
