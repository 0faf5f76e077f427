import isPlainObject from 'lodash-es/isPlainObject';
import mergeWith from 'lodash-es/mergeWith';

import { askService } from '../util/serviceClient';
import { type Catalogue, getCatalogue } from './catalogues';
import { i18nInstance } from './i18next';

const branded = new Set<string>();
/** Counts the changes, so that texts which arrive late don't take the place of newer ones. */
let changes = 0;

function setCatalogue(language: string, catalogue: Catalogue) {
    i18nInstance.removeResourceBundle(language, 'main');
    i18nInstance.addResourceBundle(language, 'main', catalogue);
}

const kindOf = (entry: unknown) => (isPlainObject(entry) ? 'group' : typeof entry);

/** A text in the place of a group would take all of the group's texts away, and a group that of a text. */
const keepKind = (own: unknown, theirs: unknown) =>
    own !== undefined && kindOf(own) !== kindOf(theirs) ? own : undefined;

/** Lays a deployment's own texts over the built-in ones of a language; those of an earlier deployment go. */
export async function changeLanguageBundle(language: string, url: string) {
    const change = ++changes;
    const texts: Catalogue = await askService(url);

    if (change === changes) {
        branded.add(language);
        setCatalogue(language, mergeWith({}, getCatalogue(language), texts, keepKind));
    }
}

/** Back to the built-in texts, when a deployment without texts of its own follows one that has them. */
export function resetLanguageBundles() {
    changes++;
    for (const language of branded) {
        setCatalogue(language, getCatalogue(language));
    }
    branded.clear();
}
