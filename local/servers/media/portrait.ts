const COLOURS = ['#3f72af', '#c8553d', '#588157', '#8d5a97', '#c08a2d', '#2a7f86', '#a23b5c', '#5c6b73'];

/** One Chinese character, or the first letters of the first and the last word. */
function initials(name: string) {
    const words = name.split(/[\s_-]+/).filter(word => /^\p{L}/u.test(word));
    const chinese = words.find(word => /^\p{Script=Han}/u.test(word));

    if (chinese) {
        return chinese.match(/\p{Script=Han}/gu)!.at(-1)!;
    }

    return [...new Set([words[0], words.at(-1)])]
        .map(word => [...(word ?? '')][0] ?? '')
        .join('')
        .toUpperCase();
}

/** Looks random, and is the same for a name each time. */
export const numberOf = (name: string) =>
    [...name].reduce((sum, letter) => (sum * 31 + letter.codePointAt(0)!) % 9973, 7);

const colourOf = (name: string) => COLOURS[numberOf(name) % COLOURS.length];

/** A picture for people who have none of their own: their initials on a colour that stays theirs. */
export function portrait(name: string) {
    return `<svg xmlns="http://www.w3.org/2000/svg" width="160" height="160" viewBox="0 0 160 160">
<rect width="160" height="160" fill="${colourOf(name)}"/>
<text x="80" y="82" fill="#fff" font-family="sans-serif" font-size="68" text-anchor="middle" dominant-baseline="central">${initials(name)}</text>
</svg>`;
}

/** What an app may look like on a phone. Each number at the end of the name gives another one. */
export function screenshot(name: string) {
    const rows = Array.from({ length: 4 + (name.length % 4) }, (_, row) => 110 + row * 72);

    return `<svg xmlns="http://www.w3.org/2000/svg" width="360" height="640" viewBox="0 0 360 640">
<rect width="360" height="640" fill="#f4f5f7"/>
<rect width="360" height="88" fill="${colourOf(name)}"/>
${rows.map(y => `<rect x="16" y="${y}" width="328" height="60" rx="8" fill="#fff"/><circle cx="46" cy="${y + 30}" r="16" fill="${colourOf(name)}" opacity=".35"/><rect x="76" y="${y + 18}" width="180" height="8" rx="4" fill="#c9ced6"/><rect x="76" y="${y + 36}" width="110" height="6" rx="3" fill="#e1e4e9"/>`).join('\n')}
</svg>`;
}
