import type { ChatListMgr } from '../features/chat/conversations/ChatListMgr';
import type { ke } from '../framework';

/** What changes under `G` while the app runs, and belongs to no record. Whoever reads it through `G` has the value of now. */
export interface Running {
  // The phone and the build
  /** A development build on a simulator. */
  __DEV__: boolean;
  /** Shows the list of all screens instead of the app. */
  testMode: boolean;
  /** The overseas brand. */
  isZirvol: boolean;
  /** The way in for users whom the native side hands over with their settings. */
  CUseNewLogin: boolean;
  /** Scheme of the app's own requests. */
  CHttp: 'http' | 'https';
  globalSysVersion: string;

  // The login
  /** The root manager of the current login, and its door to the publishing SDK. */
  gMgr?: ke.GMgr;
  sdk?: ke.SDK.Sdk;
  /** The login's messages and its conversations. */
  CImMgr?: ke.IM.IMMgr;
  CChatListMgr?: ChatListMgr;
  /** What attribution found out about this user, by its platform. */
  COpenData?: Record<string, object>;
  taPopupStatus?: number;

  // What is open
  /** A picker or a share pane of the whole app; share panes wait for it. */
  IsShowModal: boolean;
  /** A party, recharge, share or gift panel; other popups wait for it. */
  PartyModalShow: boolean;
  /** The card of a party's game has lost its place with its party. */
  isDestoryPlayWayCard: boolean;

  // Mini-games
  /** How they run on this phone. */
  CMA_MODE?: 'EgretRuntime' | 'H5';
  /** 1 while one runs. */
  CMiniApp_isOnline: number;
  /** 1 while it floats as a ball. */
  CMiniApp_Float: number;
  /** What it was opened for. */
  CMiniApp_Opt: Record<string, unknown>;
}

export const atStart: Running = {
  __DEV__: false,
  testMode: false,
  isZirvol: false,
  CUseNewLogin: false,
  CHttp: 'https',
  globalSysVersion: '',
  IsShowModal: false,
  PartyModalShow: false,
  isDestoryPlayWayCard: false,
  CMiniApp_isOnline: 0,
  CMiniApp_Float: 0,
  CMiniApp_Opt: {},
};
