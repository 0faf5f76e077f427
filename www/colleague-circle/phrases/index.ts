import { languageOf, phraseBook } from '../../foundation/phrases';
import { en } from './en';
import { simplified } from './zh-CN';
import { traditional } from './zh-rTW';

/** In the phone's language, whatever the user chose in another app. */
export const t = phraseBook({ en, 'zh-CN': simplified, 'zh-rTW': traditional }, languageOf(navigator.userAgent));
