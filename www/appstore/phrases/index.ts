import { phraseBook } from '../../foundation/kit';
import { en } from './en';
import { simplified } from './zh-CN';
import { traditional } from './zh-rTW';

export const t = phraseBook({ en, 'zh-CN': simplified, 'zh-rTW': traditional });
