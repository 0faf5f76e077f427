import { useEffect, useRef } from 'preact/hooks';

import { $q6e } from '../../foundation/sdk';

/** What could run, ask for input or restyle the page has no place in a text. */
const FORBIDDEN = { FORBID_TAGS: ['style', 'form', 'input', 'button', 'textarea', 'select', 'svg', 'math'] };

const wordsOf = (markup: string) => new DOMParser().parseFromString(markup, 'text/html').body.textContent ?? '';

async function clean(markup: string) {
    // It takes a while to set itself up, and the app's start needs none of it.
    const { default: purifier } = await import('dompurify');

    return purifier.sanitize(markup, { ...FORBIDDEN, RETURN_DOM_FRAGMENT: true }) ?? '';
}

/** A server's markup without anything that could act in this page. Its links open in web views of their own. */
export function RichText({ markup }: { markup: string }) {
    const box = useRef<HTMLDivElement>(null);

    useEffect(() => {
        clean(markup)
            .catch(() => wordsOf(markup))
            .then(text => {
                if (box.current) {
                    box.current.textContent = '';
                    box.current.append(text);
                }
            });
    }, [markup]);

    function openLink(event: MouseEvent) {
        const link = (event.target as Element).closest<HTMLAnchorElement | HTMLAreaElement>('a, area');

        if (link) {
            event.preventDefault();
            if (/^https?:$/.test(link.protocol)) {
                $q6e.webview.openWebView({ url: link.href, title: link.textContent || link.title });
            }
        }
    }

    // biome-ignore lint/a11y/noStaticElementInteractions: the links inside are what is tapped.
    // biome-ignore lint/a11y/useKeyWithClickEvents: a key on a link is a click.
    return <div ref={box} class='rich-text' onClick={openLink} />;
}
