import { ke } from '../framework';
import type { MessageRow } from './messages';
import { registerTables } from './tables';

export type { ConfigName, ConfigRow, ConfigValues } from './config';
export { LANG, type TextKey } from './lang';
export {
  type Country,
  convertNum,
  countryCode,
  LangAdapter,
  LangUtils,
  supportLanguageNames,
  timeFormat,
  timeFormat_personalPage,
  timeFormat_tuijian,
  timestampGetDay,
  timestampGetMonth,
  timestampGetYear,
  Ubb2Rn,
} from './locale';
export { CFG_ID, type MessageRow } from './messages';
export type { RecordName, RecordOf, SyncData } from './records';
export { CFG_NAME } from './tables';

export function install(): void {
  registerTables();
  ke.MSG.onTranslate((subject) => {
    const row = ke.D.get<MessageRow>('c_msgCode', subject);
    return row ? { msg: row.text, code: subject, type: row.type } : { msg: String(subject) };
  });
}
