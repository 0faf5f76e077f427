import en from '../../../lang/en.json';

export interface Catalogue {
    [key: string]: string | Catalogue;
}

/**
 * The texts of each interface language, all part of the client. A further language is its JSON file in `lang/` and a
 * line here; a code without one shows the English texts.
 */
export const catalogues: Record<string, Catalogue> = { en };
