import { ke } from '../framework';
import { worded, wordFor } from './lang/wording';
import { CFG_ID, type MessageRow } from './messages';
import { registerTables, registerWordsAgain } from './tables';

export type { ConfigName, ConfigRow, ConfigValues } from './config';
export { LANG, type TextKey } from './lang';
export { inEnglish, worded } from './lang/wording';
export {
  briefNumber,
  type Country,
  convertNum,
  countryCode,
  LangAdapter,
  LangUtils,
  supportLanguageNames,
  timeFormat,
  timeOfRecommended as timeFormat_tuijian,
  timestampGetDay,
  timestampGetMonth,
  timestampGetYear,
  timeWithoutYear as timeFormat_personalPage,
  Ubb2Rn,
} from './locale';
export { CFG_ID, type MessageRow } from './messages';
export type { RecordName, RecordOf, SyncData } from './records';
export { CFG_NAME } from './tables';

const { NETWORK_DISCONNECTED_1, SERVER_ERROR } = CFG_ID.c_msgCode;
/** The message for a code that is missing in the table: an error of the transport, or one of a server. */
const wordsOf = (code: string): number | undefined => {
  if (code === String(ke.NO_ANSWER)) return NETWORK_DISCONNECTED_1;
  return /^\d+$/.test(code) ? SERVER_ERROR : undefined;
};

export function install(): void {
  registerTables();
  ke.MSG.onTranslate((subject) => {
    const rowOf = (code?: number | string) => ke.D.get<MessageRow>('c_msgCode', code);
    const row = rowOf(subject) ?? rowOf(wordsOf(String(subject)));
    return row ? { msg: row.text, code: subject, type: row.type } : { msg: worded(String(subject)) };
  });
}

let spoken: string | undefined;

/** Sets the language, once the user's choice is known. */
export function speak(language?: string): void {
  if (language !== undefined && language === spoken) return;
  spoken = language;
  wordFor(language);
  registerWordsAgain();
}
