import { type GameChecks, NO_GAME_CHECKS } from '../data/config/partnerGame';
import type { ChatListMgr } from '../features/chat/conversations/ChatListMgr';
import type { ke } from '../framework';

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
  CUseNewLogin: boolean;
  /** The scheme of the app's own requests. */
  CHttp: 'http' | 'https';
  globalSysVersion: string;

  // The login
  /** The root manager of the current login; it holds the publishing SDK. */
  gMgr?: ke.GMgr;
  sdk?: ke.SDK.Sdk;
  /** The instant messaging client of the current login. */
  CImMgr?: ke.IM.IMMgr;
  CChatListMgr?: ChatListMgr;
  /** The results of attribution for this user, by platform. */
  COpenData?: Record<string, object>;
  taPopupStatus?: number;
  magameCommonSwitch: GameChecks;
  /** The checks that are required for creating a party. */
  partyCommonSwitch: { createPartyRoomHasPhoneNum: number; createPartyRoomHasRealName: number };

  // What is open
  /** A picker or share panel of the whole app is open; other share panels wait for it. */
  IsShowModal: boolean;
  /** A party, recharge, share or gift panel is open; other popups wait for it. */
  PartyModalShow: boolean;
  /** The party's game card has been removed together with its party. */
  isDestoryPlayWayCard: boolean;

  // Mini-games
  /** The runtime for mini-games on this phone. */
  CMA_MODE?: 'EgretRuntime' | 'H5';
  /** 1 while one is running. */
  CMiniApp_isOnline: number;
  /** 1 while it is minimised to a floating ball. */
  CMiniApp_Float: number;
  /** The options with which it was opened. */
  CMiniApp_Opt: Record<string, unknown>;
}

export const atStart: Running = {
  __DEV__: false,
  testMode: false,
  isZirvol: false,
  CUseNewLogin: false,
  CHttp: 'https',
  globalSysVersion: '',
  magameCommonSwitch: NO_GAME_CHECKS,
  partyCommonSwitch: { createPartyRoomHasPhoneNum: 0, createPartyRoomHasRealName: 0 },
  IsShowModal: false,
  PartyModalShow: false,
  isDestoryPlayWayCard: false,
  CMiniApp_isOnline: 0,
  CMiniApp_Float: 0,
  CMiniApp_Opt: {},
};
