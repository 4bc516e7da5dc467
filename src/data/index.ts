/*
 * Connects the app's texts with the framework: `install` registers the tables and a translator for
 * messages, and `speak` switches the language. The rest passes on what other modules need from
 * this folder.
 */
import { ke } from '../framework';
import { isSpoken } from './lang/languages';
import { setTextLanguage, worded } from './lang/wording';
import { standardCode } from './locale/languageCodes';
import { messageFor } from './messages/errors';
import { registerTables, registerWordsAgain } from './tables';

export type { ConfigName, ConfigRow, ConfigValues } from './config';
export { LANG, type TextKey } from './lang';
export { inAllLanguages, inEnglish, worded } from './lang/wording';
export {
  briefNumber,
  type Country,
  convertNum,
  countryCode,
  LangAdapter,
  LangUtils,
  supportLanguageNames,
  timeFormat,
  timeOfRecommended,
} from './locale';
export { CFG_ID, type MessageRow } from './messages';
export * from './published';
export type { RecordName, RecordOf, SyncData } from './records';
export { CFG_NAME } from './tables';

export function install(): void {
  registerTables();
  // A subject of digits only, such as 309, is looked up as a message code. Without a row for it,
  // and for other subjects, the subject itself goes through `worded`.
  ke.MSG.onTranslate((subject) => {
    const row = /^\d+$/.test(String(subject)) ? messageFor(subject) : undefined;
    return row ? { msg: row.text, code: subject, type: row.type } : { msg: worded(String(subject)) };
  });
}

let spoken: string | undefined;

/** Sets the language, once the user's choice is known. */
export function speak(language?: string): void {
  // An undefined language always passes, as `spoken` starts out undefined too and the first call
  // must still set things up.
  if (language !== undefined && language === spoken) return;
  spoken = language;
  setTextLanguage(language);
  registerWordsAgain();
  // Screen readers choose their voice by the page's language, and browsers what they offer to translate.
  if ('document' in globalThis) {
    document.documentElement.lang = language && isSpoken(language) ? standardCode(language) : 'en';
  }
}
