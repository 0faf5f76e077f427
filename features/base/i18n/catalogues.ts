/**
 * Maps each interface language to a function that reads its texts, nested by groups. Nothing is
 * read until `getCatalogue` calls that function.
 */
export interface Catalogue {
    [key: string]: string | Catalogue;
}

/**
 * The texts of each interface language; a code without any shows the English ones. A file is read when somebody speaks its
 * language, and costs nothing until then.
 */
const files: Record<string, () => Catalogue> = {
    // The `require` has to stay inside the function: at the top level, each file would be read at
    // startup. Its path is written out because a bundler must find the file without running the
    // code.
    ar: () => require('../../../lang/ar.json'),
    ca: () => require('../../../lang/ca.json'),
    de: () => require('../../../lang/de.json'),
    en: () => require('../../../lang/en.json'),
    eo: () => require('../../../lang/eo.json'),
    es: () => require('../../../lang/es.json'),
    esUS: () => require('../../../lang/esUS.json'),
    fa: () => require('../../../lang/fa.json'),
    fr: () => require('../../../lang/fr.json'),
    // Canadian French has a code of its own but shares the texts of French.
    frCA: () => require('../../../lang/fr.json'),
    hr: () => require('../../../lang/hr.json'),
    it: () => require('../../../lang/it.json'),
    ja: () => require('../../../lang/ja.json'),
    ko: () => require('../../../lang/ko.json'),
    mn: () => require('../../../lang/mn.json'),
    nl: () => require('../../../lang/nl.json'),
    pl: () => require('../../../lang/pl.json'),
    ptBR: () => require('../../../lang/ptBR.json'),
    ro: () => require('../../../lang/ro.json'),
    sc: () => require('../../../lang/sc.json'),
    sk: () => require('../../../lang/sk.json'),
    sl: () => require('../../../lang/sl.json'),
    sv: () => require('../../../lang/sv.json'),
    tr: () => require('../../../lang/tr.json'),
    uk: () => require('../../../lang/uk.json'),
    zhCN: () => require('../../../lang/zhCN.json'),
    zhTW: () => require('../../../lang/zhTW.json')
};

/**
 * An unknown code such as `kab` gives an empty catalogue instead of failing, and the lookup then
 * falls back to English.
 */
export const getCatalogue = (language: string): Catalogue => files[language]?.() ?? {};
