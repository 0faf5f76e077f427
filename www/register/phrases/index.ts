import { phraseBook } from '../../foundation/kit';
import { parseFragment } from '../../foundation/page/address';
import { en } from './en';
import { simplified } from './zh-CN';
import { traditional } from './zh-rTW';

const { orgcode, lang } = parseFragment(location.hash).params;

/** A link to one organization brings the language of whoever shared it. */
export const t = phraseBook({ en, 'zh-CN': simplified, 'zh-rTW': traditional }, orgcode && lang);
