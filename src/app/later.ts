import type { ComponentType } from 'react';
import type { ke } from '../framework';
import type { ModuleMgr } from './navigation/ModuleMgr';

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
  /** The messages of the rooms, by chat id. */
  chatMgr0?: {
    getMb(chatId: string): { appendItem(item: object): void } | undefined;
    removeChat(chatId: string): void;
  };
  imInfoCtrl?: {
    userJoinRoom(body: object, chatRoomId?: number | string): Promise<unknown>;
    userLeave(body: object, chatRoomId?: number | string): Promise<unknown>;
    updateAccountMap(info: object, kind: number): void;
  };
  CMiniApp_isOnline?: number;
  CMiniApp_Float?: number;
  CMiniApp_JumpRouterName?: string;
}
