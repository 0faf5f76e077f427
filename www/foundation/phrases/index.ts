import { common } from './common';

const LANGUAGES = ['zh-CN', 'en', 'zh-rTW'] as const;

export type Language = (typeof LANGUAGES)[number];

/** Texts in groups of any depth. */
interface Phrases {
    [key: string]: string | Phrases;
}

type App = { app: (typeof common)['en'] };
/** The dotted keys of a table, so that a misspelt key fails the build. */
type PhraseKey<T> = {
    [K in keyof T & string]: T[K] extends string ? K : `${K}.${PhraseKey<T[K]>}`;
}[keyof T & string];

type Loose<T> = { [K in keyof T]?: T[K] extends string ? string : Loose<T[K]> };

/** Chinese codes first: "en" also stands inside many device names. */
export function languageOf(text: string): Language {
    return (['zh-CN', 'zh-rTW'] as const).find(code => text.toLowerCase().indexOf(code.toLowerCase()) >= 0) ?? 'en';
}

const LOCALE_KEY = 'lang';

/** The language that the user chose on this phone, if any. */
export function getLocale() {
    try {
        return localStorage.getItem(LOCALE_KEY) ?? undefined;
    } catch {
        // A browser may keep pages from its storage.
        return undefined;
    }
}

/** Texts that are on the screen already change with the next start of the page. */
export function setLocale(wanted: Language, reload = false) {
    localStorage.setItem(LOCALE_KEY, wanted);
    if (reload) {
        location.reload();
    }
}

let language: Language | undefined;

/** Found out when it is asked for: a page's first look into its storage holds it up. */
function pageLanguage() {
    language ??= languageOf(getLocale() ?? navigator.userAgent);

    return language;
}

/** For an app whose texts exist in one language only. `phraseBook` does it by itself. */
export function setLanguage(wanted: Language) {
    language = wanted;
    document.documentElement.classList.add(`lng-${wanted}`);
    document.documentElement.lang = wanted === 'zh-rTW' ? 'zh-TW' : wanted;
}

function lookUp(table: Phrases | undefined, key: string): string | undefined {
    let at: string | Phrases | undefined = table;

    for (const part of key.split('.')) {
        at = typeof at === 'object' ? at[part] : undefined;
    }

    return typeof at === 'string' ? at : undefined;
}

/** Marks that turn the direction of writing. In somebody's name they would turn round what follows it. */
const TURNS = /[\u202a-\u202e\u2066-\u2069]/g;

const fill = (text: string, values: Record<string, unknown>) =>
    Object.keys(values).reduce(
        (filled, name) => filled.replace(`<${name}>`, () => String(values[name]).replace(TURNS, '')),
        text
    );

/**
 * The texts of an app: `const t = phraseBook({ 'zh-CN': …, en: …, 'zh-rTW': … })`, then `t('Skin.header.title')`. A
 * text missing in one language is taken from the English table; `t(key, { name })` puts a value in place of "<name>".
 * A page that is told its language in the address passes it on; any other word leaves the user's.
 */
export function phraseBook<T extends Phrases>(
    tables: { en: T } & { [L in Exclude<Language, 'en'>]: Loose<T> },
    named?: string
) {
    const wanted = LANGUAGES.find(each => each === named) ?? pageLanguage();

    setLanguage(wanted);

    const t = (key: PhraseKey<T & App>, values: Record<string, unknown> = {}) =>
        fill(
            lookUp({ app: common[wanted] }, key) ??
                lookUp(tables[wanted] as Phrases, key) ??
                lookUp(tables.en, key) ??
                key,
            values
        );

    return Object.assign(t, { locale: () => wanted });
}

/** The foundation's own texts in the page's language. */
export const ownText = (key: PhraseKey<App['app']>) => lookUp(common[pageLanguage()], key)!;

export interface NamedInLanguages {
    name: string;
    en_name?: string;
    tw_name?: string;
}

/** An organization's name in the page's language; a name that was not given falls back to the main one. */
export function nameIn({ name, en_name, tw_name }: NamedInLanguages, wanted = pageLanguage()) {
    return (wanted === 'en' ? en_name : wanted === 'zh-rTW' ? tw_name : '') || name;
}
