import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Page } from 'playwright-core';

import { dist } from './browser';

/** What came after Chrome 70, below the object that has it. `globalThis` did too, but tests look into pages with it. */
const LATER = {
    '': 'AggregateError FinalizationRegistry WeakRef queueMicrotask structuredClone',
    AbortSignal: 'abort any timeout',
    'Array.prototype': 'at findLast findLastIndex toReversed toSorted toSpliced with',
    'Blob.prototype': 'arrayBuffer stream text',
    'Crypto.prototype': 'randomUUID',
    'Document.prototype': 'replaceChildren',
    'Element.prototype': 'checkVisibility replaceChildren',
    'HTMLElement.prototype': 'inert popover',
    Intl: 'DisplayNames ListFormat Locale RelativeTimeFormat Segmenter',
    Object: 'fromEntries groupBy hasOwn',
    Promise: 'allSettled any try withResolvers',
    'String.prototype': 'at matchAll replaceAll'
};

/** Declarations that such a web view skips, and rules of which it knows a selector not. */
const LATER_STYLES = [
    /(?<=[{;])(accent-color|aspect-ratio|inset):[^;}]*/g,
    /(?<=[{;])[\w-]+:[^;{}]*(\b(clamp|max|min)\(|\banywhere\b|\d[ds]vh\b)[^;}]*/g,
    /(?<=[{}])[^{}]*:(focus-visible|has|is|where)\b[^{}]*\{[^{}]*\}/g
];

/** From here on light apps have what a web view of Chrome 70 has, as far as that can be taken away. */
export async function playOldWebView(page: Page) {
    await page.addInitScript(later => {
        // The played phone around a page is none.
        for (const [path, names] of location.pathname.includes('/www/') ? Object.entries(later) : []) {
            const owner = path.split('.').reduce((object, name) => (name ? object[name] : object), window as any);

            for (const name of names.split(' ')) {
                delete owner[name];
            }
        }
    }, LATER);
    await page.route(/\/www\/.*\.css$/, route => {
        const [path] = /\/www\/.*/.exec(route.request().url())!;
        const styles = readFileSync(join(dist, path), 'utf8');

        return route.fulfill({
            body: LATER_STYLES.reduce((text, later) => text.replace(later, ''), styles),
            contentType: 'text/css'
        });
    });
}
