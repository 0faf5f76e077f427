const COLOURS = ['#3f72af', '#c8553d', '#588157', '#8d5a97', '#c08a2d', '#2a7f86', '#a23b5c', '#5c6b73'];

/** One Chinese character, or the first letters of the first and the last word. */
function initials(name: string) {
    const words = name.split(/[\s_-]+/).filter(word => /^\p{L}/u.test(word));
    const chinese = words.find(word => /^\p{Script=Han}/u.test(word));

    if (chinese) {
        return [...chinese].at(-1)!;
    }

    return [...new Set([words[0], words.at(-1)])]
        .map(word => [...(word ?? '')][0] ?? '')
        .join('')
        .toUpperCase();
}

/** A picture for people who have none of their own: their initials on a colour that stays theirs. */
export function portrait(name: string) {
    const hash = [...name].reduce((sum, letter) => (sum * 31 + letter.codePointAt(0)!) % 9973, 7);

    return `<svg xmlns="http://www.w3.org/2000/svg" width="160" height="160" viewBox="0 0 160 160">
<rect width="160" height="160" fill="${COLOURS[hash % COLOURS.length]}"/>
<text x="80" y="82" fill="#fff" font-family="sans-serif" font-size="68" text-anchor="middle" dominant-baseline="central">${initials(name)}</text>
</svg>`;
}
