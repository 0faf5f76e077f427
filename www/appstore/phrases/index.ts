import { phraseBook } from '../../foundation/kit';
import { languageOf } from '../../foundation/phrases';
import { en } from './en';
import { simplified } from './zh-CN';
import { traditional } from './zh-rTW';

/** Some hosts name no language in the user agent. Then the store speaks that of the phone. */
const named = /zh-cn|zh-rtw|en/i.test(navigator.userAgent) ? undefined : languageOf(navigator.language);

export const t = phraseBook({ en, 'zh-CN': simplified, 'zh-rTW': traditional }, named);
