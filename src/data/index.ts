import { ke } from '../framework';
import { worded, wordFor } from './lang/wording';
import { CFG_ID, type MessageRow } from './messages';
import { registerMessagesAgain, registerTables } from './tables';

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

/** Messages for what no server says: the transport's own failures. */
const OF_TRANSPORT: Readonly<Record<string, keyof typeof CFG_ID.c_msgCode>> = {
  [ke.NO_ANSWER]: 'NETWORK_DISCONNECTED_1',
  [ke.BAD_ANSWER]: 'SERVER_ERROR',
};

export function install(): void {
  registerTables();
  ke.MSG.onTranslate((subject) => {
    const ownName = OF_TRANSPORT[subject];
    const row = ke.D.get<MessageRow>('c_msgCode', ownName ? CFG_ID.c_msgCode[ownName] : subject);
    return row ? { msg: row.text, code: subject, type: row.type } : { msg: worded(String(subject)) };
  });
}

let spoken: string | undefined;

/** Called once it is known which language the user has chosen. */
export function speak(language?: string): void {
  if (language !== undefined && language === spoken) return;
  spoken = language;
  wordFor(language);
  registerMessagesAgain();
}
