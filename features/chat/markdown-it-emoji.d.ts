declare module 'markdown-it-emoji/lib/data/full.mjs' {
    /** Emoji by name. */
    const names: Record<string, string>;

    export default names;
}

declare module 'markdown-it-emoji/lib/data/shortcuts.mjs' {
    /** Smileys by the name of their emoji. */
    const smileys: Record<string, string[]>;

    export default smileys;
}
