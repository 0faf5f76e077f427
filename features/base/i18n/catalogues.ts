import ar from '../../../lang/ar.json';
import ca from '../../../lang/ca.json';
import de from '../../../lang/de.json';
import en from '../../../lang/en.json';
import eo from '../../../lang/eo.json';
import es from '../../../lang/es.json';
import esUS from '../../../lang/esUS.json';
import fa from '../../../lang/fa.json';
import fr from '../../../lang/fr.json';
import hr from '../../../lang/hr.json';
import it from '../../../lang/it.json';
import ja from '../../../lang/ja.json';
import ko from '../../../lang/ko.json';
import mn from '../../../lang/mn.json';
import nl from '../../../lang/nl.json';
import pl from '../../../lang/pl.json';
import ptBR from '../../../lang/ptBR.json';
import ro from '../../../lang/ro.json';
import sc from '../../../lang/sc.json';
import sk from '../../../lang/sk.json';
import sl from '../../../lang/sl.json';
import sv from '../../../lang/sv.json';
import tr from '../../../lang/tr.json';
import uk from '../../../lang/uk.json';
import zhCN from '../../../lang/zhCN.json';
import zhTW from '../../../lang/zhTW.json';

export interface Catalogue {
    [key: string]: string | Catalogue;
}

/**
 * The texts of each interface language; a code without any shows the English ones. A phone reads a file when its value
 * is first used, so a language costs nothing until somebody speaks it.
 */
const files: Record<string, () => Catalogue> = {
    ar: () => ar,
    ca: () => ca,
    de: () => de,
    en: () => en,
    eo: () => eo,
    es: () => es,
    esUS: () => esUS,
    fa: () => fa,
    fr: () => fr,
    hr: () => hr,
    it: () => it,
    ja: () => ja,
    ko: () => ko,
    mn: () => mn,
    nl: () => nl,
    pl: () => pl,
    ptBR: () => ptBR,
    ro: () => ro,
    sc: () => sc,
    sk: () => sk,
    sl: () => sl,
    sv: () => sv,
    tr: () => tr,
    uk: () => uk,
    zhCN: () => zhCN,
    zhTW: () => zhTW
};

export const getCatalogue = (language: string): Catalogue => files[language]?.() ?? {};
