import type { RecordOf, SyncData } from '../../data/records';
import { CHECKS, COMMON, DATA_INFO, GUIDE_SEEN } from '../../data/requests/community';
import { ke } from '../../framework';
import { type Id, isSame } from '../ids';
import { recordCtrl } from '../recordClass';

/** The server's data for this user that belongs to no feature: switches, counters, remarks, game types. */
export class DataInfoCtrl extends recordCtrl('IDataInfoTot', DATA_INFO) {
  static __className = 'G.DataInfoCtrl';

  updateTot(tot?: RecordOf<'IDataInfoTot'>): void {
    if (tot) this.setData(tot);
  }

  saveFrontGuide(type: number, onOk?: () => void): void {
    this.ask(GUIDE_SEEN, { type }, onOk);
  }

  getItemnInfo({ itemId }: { itemId: Id }): ke.Row | undefined {
    return ke.D.get('c_item', itemId);
  }
  getItemName(item: { itemId: Id }): string {
    return String(this.getItemnInfo(item)?.name ?? '');
  }

  setTaskRedNum(redNum: number, done?: () => void): void {
    this.setData({ redNum });
    done?.();
  }
  updateDisableRoomSwitch(isDisableRoom: number, done?: () => void): void {
    this.setData({ isDisableRoom });
    done?.();
  }
  updateMainMenuVibration(mainMenuVibration: number, done?: () => void): void {
    this.setData({ mainMenuVibration });
    done?.();
  }

  addNicknameRemark(accountId: Id, remarkName: string): void {
    this.setData({ remarkMap: { ...this.data.remarkMap, [accountId]: remarkName } });
  }

  getVioceRoomExtraData(roomId: Id): RecordOf<'IRoomExtraData'> | undefined {
    return this.data.roomExtraDataMap?.[roomId] ?? undefined;
  }
  /** Only the current room's extra data is kept. */
  setVioceRoomExtraData(roomId: Id, values: RecordOf<'IRoomExtraData'>): void {
    this.setData({ roomExtraDataMap: { [roomId]: { ...this.getVioceRoomExtraData(roomId), ...values } } });
  }
}

interface Text {
  content: string;
  [where: string]: unknown;
}

/** Checks that several screens use. */
export class CommonCtrl extends recordCtrl('IDataInfoTot', COMMON) {
  static __className = 'G.CommonCtrl';

  checkSensitiveWord(text?: Text, onOk?: () => void, onError?: ke.OnError): void {
    if (text) this.ask(CHECKS.words, text, onOk, onError);
  }
  checkPartySensitiveWord(text?: Text, onOk?: () => void, onError?: ke.OnError): void {
    if (text) this.ask(CHECKS.partyWords, text, onOk, onError);
  }
  validBrowseTime(answer: (isDone: boolean) => void): void {
    const take = ({ dataInfoTot }: SyncData): void => answer(isSame(dataInfoTot?.roomBrowseTask, 1));
    this.ask(CHECKS.browseTime, {}, take, ke.quietly);
  }
}

/** State that features share while the app runs: what plays, what is being uploaded, whether a room is minimised. */
export class BizInfoCtrl extends recordCtrl('IBizInfo') {
  static __className = 'G.BizInfoCtrl';
}
export class SettingInfoCtrl extends recordCtrl('ISettingInfo') {
  static __className = 'G.SettingInfoCtrl';
}
