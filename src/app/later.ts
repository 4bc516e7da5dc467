import type { ComponentType, ReactNode } from 'react';
import type { ke } from '../framework';

interface AccountReply<Data = unknown> {
  status: number;
  msg?: string;
  data?: Data;
}

interface ConversationList {
  initList(): void;
  destroy(): void;
}

/** Names that features not built yet will publish; each leaves this list when its door exports it. */
export interface Later {
  VoiceManager?: { exitRoom(): void };
  handleToVoiceRoomActivity?(roomId: number | string): void;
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
  CWG_mgr?: { isGame(): boolean; loadGameList?(): void; destroy?(): void };
  CIM_socKetReconncet?(): void;
  CIM_registerPackHandler?(): void;
  removeAllImListener?(): void;
  /** The conversations of the login that runs; a login makes them anew. */
  ChatListMgr?: new () => ConversationList;
  CChatListMgr?: ConversationList;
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

  /** Opens the local store of chats. */
  sqLiteInit?(): void;
  StickerManagerColumn?: {
    loadStickers(): void;
    /** Pictures of the big stickers that come with the app, by name. */
    getInstance(): { getAllBigStickersDict(): Readonly<Record<string, string>> };
  };
  StickerManagerSmall?: { loadStickers(): void };
  AppContextProvider?: ComponentType<{ value: object; children: ReactNode }>;
  /** The user as the screens see it. */
  appUser?: { setUserData(user: object): void };
  CMiniContainer?: ComponentType;
  CFloatVoicePlayer?: ComponentType;
  CPartyFloatBtn?: ComponentType;
  CMiniFloat?: ComponentType;
  CShareDrawer?: ComponentType;
  CSoundHandle?: ComponentType;
  CDraSoulMeetCard?: ComponentType;
  restoreLastImIndex?(): void;
  resetIntimacyRelationCacheMap?(): void;
  resetIntimacyTaskDetailCache?(): void;
  COpenData?: Record<string, object>;
  CMA_MODE?: 'EgretRuntime' | 'H5';
  taPopupStatus?: number;
  enter139Game?(game: { appId: string }, done: (error?: unknown) => void): void;
  gotoUserTagEditPage?(options: object, isAcquisition?: boolean): void;
  WsManager?: { getInstance(): { init(token: string, login: object): void; disconnect(): void } };
  UserAcquisitionFlowFlag?: Readonly<Record<'FIRST' | 'SECOND' | 'MULTIPLE', string>>;
  UserAcquisitionUtil?: {
    flowDetail: Record<string, unknown>;
    isGameUserAcquisition(): boolean;
    isCommunityUserAcquisition(): boolean;
    getUserAcquisitionFlag(): Promise<string | null | undefined>;
    UpdateUserAcquisitionFlag(flag: string): Promise<unknown>;
    getFlowType(): string;
    getCommunityFlowType(): 'A' | 'B';
  };
}
