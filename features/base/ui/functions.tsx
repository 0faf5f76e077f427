import { LinkifyIt } from 'linkify-it';
import punycode from 'punycode';
import type { ReactNode } from 'react';
import { StyleSheet, Text } from 'react-native';

/** The pieces of a translated text, with what stands between `<b>` and `</b>` in bold. Other markup is text. */
export function renderHTML(text: unknown): ReactNode {
    if (typeof text !== 'string') {
        return text as ReactNode;
    }
    const pieces = text.replace(/\s{2,}/g, ' ').split(/<\s*b\s*>(.*?)<\s*\/\s*b\s*>/gis);

    return pieces.flatMap((piece, index) => {
        if (index % 2 === 1) {
            return (
                // biome-ignore lint/suspicious/noArrayIndexKey: the pieces of one text keep their places
                <Text key={index} style={styles.bold}>
                    {piece}
                </Text>
            );
        }

        return piece || [];
    });
}

/** Shows a link with its host in ASCII, and both halves of an e-mail address, so that no letter can pass for another. */
export function formatURLText(text = ''): string {
    const [, before, host, after] = /^([a-z][a-z\d+.-]*:\/\/(?:[^/?#]*@)?)([^/?#:]+)(.*)$/is.exec(text) ?? [];

    return host ? before + toASCII(host).toLowerCase() + after : text.split('@').map(toASCII).join('@');
}

/** Full-width letters and the like lead to the same host as plain ones. */
const toASCII = (text: string) => punycode.toASCII(text.normalize('NFKC'));

const linkify = new LinkifyIt({ fuzzyLink: true });

/** In Chinese and Japanese a link may follow the last word without a blank. */
const BORDER = /(?<=[\u3040-\u9fff])(?=https?:)/i;

/** A text in pieces, its web and e-mail addresses apart. */
export const splitAtLinks = (text: string): (string | { text: string; url: string })[] =>
    text.split(BORDER).flatMap(part => {
        const links = linkify.match(part) ?? [];
        const ends = [0, ...links.map(({ lastIndex }) => lastIndex)];

        return [...links.flatMap((link, at) => [part.slice(ends[at], link.index), link]), part.slice(ends.at(-1))];
    });

const styles = StyleSheet.create({
    bold: {
        fontWeight: 'bold'
    }
});
