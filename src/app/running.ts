import type { ke } from '../framework';

/** Names under `G` that no door publishes: they are set while the app runs. */
export interface Running {
  /** The root manager of the current login, and its door to the publishing SDK. */
  gMgr?: ke.GMgr;
  sdk?: ke.SDK.Sdk;
  /** What attribution found out about this user, by its platform. */
  COpenData?: Record<string, object>;
  /** How mini-games run on this phone. */
  CMA_MODE?: 'EgretRuntime' | 'H5';
  PartyOnLineState?: boolean;
  taPopupStatus?: number;
}
