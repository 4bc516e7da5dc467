import type { ComponentType } from 'react';
import type { ke } from '../framework';

/** Names that no door publishes: they are set while the app runs. */
export interface Running {
  /** The root manager of the current login, and its door to the publishing SDK. */
  gMgr?: ke.GMgr;
  sdk?: ke.SDK.Sdk;
  /** What attribution found out about this user, by its platform. */
  COpenData?: Record<string, object>;
  /** How mini-games run on this phone. */
  CMA_MODE?: 'EgretRuntime' | 'H5';
  CMiniApp_isOnline?: number;
  PartyOnLineState?: boolean;
  taPopupStatus?: number;
}

/** Names that features not built yet will publish; each leaves this list when its door exports it. */
export interface Later {
  CWG_mgr?: {
    isGame(): boolean;
    loadGameList?(): void;
    destroy?(): void;
    gameList?: readonly { id: number | string; partyTypeName?: string }[];
  };
  /** The mini-games by their ids. */
  gameMap?: Readonly<Record<string, { name: string } | undefined>>;
  CMiniApp_Float?: number;
  CMiniApp_JumpRouterName?: string;

  /** The gallery of the chat, with whatever properties it takes. */
  ImageViewer?: ComponentType<object>;
  CMiniContainer?: ComponentType;
  CFloatVoicePlayer?: ComponentType;
  CMiniFloat?: ComponentType;
  CShareDrawer?: ComponentType;
  resetIntimacyRelationCacheMap?(): void;
  resetIntimacyTaskDetailCache?(): void;
  /** What this phone knows of a friend: the day's common tasks, and what the two are to each other. */
  getIntimacyTaskFromCache?(
    accountId: number | string,
  ): readonly { id?: number | string; actNumber?: number; maxNumber?: number }[];
  getIntimacyRelationInfoFromCache?(accountId: number | string): { intimacyType?: number };
  /** Opens the partner game; `done` hears when it has. */
  enter139Game?(
    game: { appId?: number | string; from?: string },
    options?: object | null,
    done?: (error?: unknown) => void,
  ): void;

  /** Pages of the main tabs. */
  PublishEntryBtn?: ComponentType<{ isTabBtn?: boolean; isBottomTab?: boolean }>;
  /** Refreshes the rooms above the conversations. */
  getRoomData?(): void;
  CPartyOperationLogReport?(): void;
  /** Leads to what an advertisement is for. */
  onActivityClick?(navigation: undefined, activity: object): void;
  CMiniApp_Entrance?: ComponentType<{ type: number; data: object }>;
  CHome_ReportTheVardoGuide?: { show(props: { tray: object; showSteps: boolean; onStepEnd?: () => void }): unknown };
}
