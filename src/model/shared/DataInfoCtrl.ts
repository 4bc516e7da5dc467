import type { RecordOf } from '../../data/records';
import { ke } from '../../framework';
import { recordCtrl } from '../recordClass';

type Params = Record<string, unknown>;

/** What the server says to this user beside the features' own records: switches, counters, remarks, game types. */
export class DataInfoCtrl extends recordCtrl('IDataInfoTot') {
  static __className = 'G.DataInfoCtrl';

  updateTot(tot?: RecordOf<'IDataInfoTot'>): void {
    if (tot) this.setData(tot);
  }

  getSysTime(onOk?: ke.OnOk): void {
    this.request('/encourage/task/getNowTime', {}, onOk);
  }
  teenagerSwitch(params: Params, onOk?: ke.OnOk, onError?: ke.OnError): void {
    this.requestWithErr('/user/teenager/check/switch', params, onOk, onError);
  }
  saveFrontGuide(type: number, onOk?: ke.OnOk): void {
    this.request('/user/saveFrontGuide', { type }, onOk);
  }
  getGameTypeList(onOk?: ke.OnOk, onError?: ke.OnError): void {
    this.requestWithErr('/game/sud/getGameTypeList', {}, onOk, onError);
  }
  getNicknameRemark(onOk?: ke.OnOk): void {
    this.request('/user/nicknameRemark/getNicknameRemark', {}, onOk);
  }
  blindBoxSwitchCheck(params: Params, onOk?: ke.OnOk, onError?: ke.OnError): void {
    this.requestWithErr('/mall/sendGift/blindBoxSwitchCheck', params, onOk, onError);
  }
  withdrawalsSwitchCheck(params: Params, onOk?: ke.OnOk, onError?: ke.OnError): void {
    this.requestWithErr('/mall/withdrawals/withdrawalsSwitchCheck', params, onOk, onError);
  }

  getItemnInfo({ itemId }: { itemId: number | string }): ke.Row | undefined {
    return ke.D.get('c_item', itemId);
  }
  getItemName(item: { itemId: number | string }): string {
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

  addNicknameRemark(accountId: number | string, remarkName: string): void {
    this.data.remarkMap ??= {};
    this.data.remarkMap[accountId] = remarkName;
  }

  getVioceRoomExtraData(roomId: number | string): RecordOf<'IRoomExtraData'> | undefined {
    return this.data.roomExtraDataMap?.[roomId] ?? undefined;
  }
  /** Only the room in use keeps its extras. */
  setVioceRoomExtraData(roomId: number | string, values: RecordOf<'IRoomExtraData'>): void {
    this.setData({ roomExtraDataMap: { [roomId]: { ...this.getVioceRoomExtraData(roomId), ...values } } });
  }
}

/** Checks that several screens make. */
export class CommonCtrl extends ke.BaseCtrl {
  static override __className = 'G.CommonCtrl';

  checkSensitiveWord(params?: Params, onOk?: ke.OnOk, onError?: ke.OnError): void {
    if (params) this.requestWithErr('/user/valid/sensitive/word/common', params, onOk, onError);
  }
  checkPartySensitiveWord(params?: Params, onOk?: ke.OnOk, onError?: ke.OnError): void {
    if (params) this.requestWithErr('/user/party/valid/sensitive/word', params, onOk, onError);
  }
  roomBrowseTime(onOk?: ke.OnOk): void {
    this.request('/game/user/room/browse/time', undefined, onOk);
  }
  validBrowseTime(answer: (isDone: boolean) => void): void {
    this.request<{ dataInfoTot?: RecordOf<'IDataInfoTot'> }>(
      '/game/user/check/room/browse/time/common',
      undefined,
      (reply) => answer(reply.dataInfoTot?.roomBrowseTask === 1),
    );
  }
  messageSwitch(params: Params, onOk?: ke.OnOk): void {
    this.request('/user/message/switch/common', params, onOk);
  }
}

/** State of the running app that features share: what plays, what uploads, whether a room floats. */
export class BizInfoCtrl extends recordCtrl('IBizInfo') {
  static __className = 'G.BizInfoCtrl';
}
export class SettingInfoCtrl extends recordCtrl('ISettingInfo') {
  static __className = 'G.SettingInfoCtrl';
}
