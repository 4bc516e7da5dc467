import { ke } from '../framework';
import { messageTable } from './messages';

export { LANG, type TextKey } from './lang';
export { CFG_ID, type MessageRow } from './messages';
export type { RecordName, RecordOf, SyncData } from './records';

export function install(): void {
  ke.D.register({ c_msgCode: messageTable() });
  ke.MSG.onTranslate((subject) => {
    const row = ke.D.get<{ text: string; type?: number }>('c_msgCode', subject);
    return row ? { msg: row.text, code: subject, type: row.type } : { msg: String(subject) };
  });
}
