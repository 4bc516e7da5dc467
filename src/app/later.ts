import type { ComponentType } from 'react';
import type { RecordOf } from '../data/records';
import type { ke } from '../framework';
import type { AccountInfoCtrl } from '../model';
import type { ModuleMgr } from './navigation/ModuleMgr';

interface ShowsUsers {
  getAccountInfoCtrl(accountId: number | string): AccountInfoCtrl | undefined;
}

interface AccountReply<Data = unknown> {
  status: number;
  msg?: string;
  data?: Data;
}
type PictureCodeReply = (
  error?: unknown,
  reply?: { data?: { data?: { imageBase64?: string; sign?: string } } },
) => void;

/** Names that features not built yet will publish; each leaves this list when its door exports it. */
export interface Later {
  rankingMgr?: ShowsUsers;
  postListMgr?: ShowsUsers & { createSharePost?(post: object, onOk: () => void): void };
  roomDetailMgr?: {
    getCurRoomCtrl(): ke.Emitter<RecordOf<'IRoomDetail'>> | undefined;
    leave?(where: object, onOk?: () => void, onErr?: (error: unknown) => void): void;
  };
  VoiceManager?: { exitRoom(): void };
  LoginRequest?: {
    sendCodeGraph(phone: string, templateId: string, areaCode: string | undefined, done: PictureCodeReply): void;
    sendSmsV2(
      phone: string,
      code: string,
      sign: string,
      areaCode: string | undefined,
      templateId: string,
      done: (error?: unknown, reply?: AccountReply) => void,
      isBindValid?: number,
    ): void;
    sendEmailCode(email: string, templateId: string, done: (error?: unknown, reply?: AccountReply) => void): void;
  };
  /** Answers the code without its "+". */
  CDraChooseAreaCode?: { show(props: { onPress_choosed: (areaCode: string) => void }): void };
  gameApi_user?: {
    getUserInfo(): Promise<AccountReply>;
    logoutBindGame(): Promise<AccountReply<{ showName?: string }[]>>;
    logoutAccount(): Promise<AccountReply>;
    /** Reasons that the client itself has told the user, by status. */
    ToastMap: Readonly<Record<number, string>>;
  };
  CPopup?: { show(props: { title?: string; actions: { title: string; onPress: () => void }[] }): void };
  RnRenderHtml?: { RenderHTML: ComponentType<{ contentWidth: number; source: { html: string } }> };
  sdk?: ke.SDK.Sdk;
  DeeplinkUtil?: { deeplink(payload: unknown): void };
  CWG_mgr?: { isGame(): boolean };
  loginTypeParam?: Readonly<Record<string, string>>;
  _updateLocalHistoryAccount?(login: object): void;
  moduleMgr: ModuleMgr;
  CIM_socKetReconncet?(): void;
  CMiniApp_isOnline?: number;
  CMiniApp_Float?: number;
  CMiniApp_JumpRouterName?: string;
}
