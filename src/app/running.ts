import { type GameChecks, NO_GAME_CHECKS } from '../data/config/partnerGame';
import type { ChatListMgr } from '../features/chat/conversations/ChatListMgr';
import { G, type ke } from '../framework';

/**
 * Values under `G` that change while the app runs and belong to no record. Reading them through `G` always gives the
 * current value.
 */
export interface Running {
  // The phone and the build
  /** A development build on a simulator. */
  __DEV__: boolean;
  /** Shows a list of all screens instead of the app. */
  testMode: boolean;
  /** The overseas brand. */
  isZirvol: boolean;
  /** Logs in users whom the native side passes along with their settings. */
  hasNativeLogin: boolean;
  /** The scheme of the app's own requests. */
  httpScheme: 'http' | 'https';
  globalSysVersion: string;

  // The login
  /** The root manager of the current login; it holds the publishing SDK. */
  gMgr?: ke.GMgr;
  sdk?: ke.SDK.Sdk;
  /** The instant messaging client of the current login. */
  imMgr?: ke.IM.IMMgr;
  chatListMgr?: ChatListMgr;
  /** The results of attribution for this user, by platform. */
  attribution?: Record<string, object>;
  taPopupStatus?: number;
  magameCommonSwitch: GameChecks;
  /** The checks that are required for creating a party. */
  partyCommonSwitch: { createPartyRoomHasPhoneNum: number; createPartyRoomHasRealName: number };

  // What is open
  /** A picker or share panel of the whole app is open; other share panels wait for it. */
  isPickerOpen: boolean;
  /** A party, recharge, share or gift panel is open; other popups wait for it. */
  isPartyPanelOpen: boolean;
  /** The party's game card has been removed together with its party. */
  isPlayWayCardGone: boolean;

  // Mini-games
  /** The runtime for mini-games on this phone. */
  miniAppRuntime?: 'EgretRuntime' | 'H5';
  /** 1 while one is running. */
  isMiniAppOpen: number;
  /** 1 while it is minimised to a floating ball. */
  isMiniAppFloating: number;
  /** The options with which it was opened. */
  miniAppOptions: Record<string, unknown>;
}

/** The same values under the names that code outside this repository reads and sets. */
const OLD_NAMES: Readonly<Record<string, keyof Running>> = {
  CChatListMgr: 'chatListMgr',
  CHttp: 'httpScheme',
  CImMgr: 'imMgr',
  CMA_MODE: 'miniAppRuntime',
  CMiniApp_Float: 'isMiniAppFloating',
  CMiniApp_isOnline: 'isMiniAppOpen',
  CMiniApp_Opt: 'miniAppOptions',
  COpenData: 'attribution',
  CUseNewLogin: 'hasNativeLogin',
  isDestoryPlayWayCard: 'isPlayWayCardGone',
  IsShowModal: 'isPickerOpen',
  PartyModalShow: 'isPartyPanelOpen',
};
export function publishOldNames(): void {
  for (const [old, name] of Object.entries(OLD_NAMES)) {
    Object.defineProperty(G, old, {
      configurable: true,
      get: () => G[name],
      set: (value) => void Reflect.set(G, name, value),
    });
  }
}

export const atStart: Running = {
  __DEV__: false,
  testMode: false,
  isZirvol: false,
  hasNativeLogin: false,
  httpScheme: 'https',
  globalSysVersion: '',
  magameCommonSwitch: NO_GAME_CHECKS,
  partyCommonSwitch: { createPartyRoomHasPhoneNum: 0, createPartyRoomHasRealName: 0 },
  isPickerOpen: false,
  isPartyPanelOpen: false,
  isPlayWayCardGone: false,
  isMiniAppOpen: 0,
  isMiniAppFloating: 0,
  miniAppOptions: {},
};
