import { G, ke } from '../../../framework';
import { screen } from '../../../framework/rx';
import { supportedRequests } from '../../../model/rooms/miniGames';
import { isRuntimeAvailable } from '../host/RuntimeView';

type Reply = (error?: unknown, result?: unknown) => void;
/** A request that only the screen of one mini-app handles. */
export interface OwnHandler {
  api: string;
  handler: (data: Record<string, unknown>, reply: Reply) => void;
}

/** Testers choose the runtime themselves; for all other users the server does. */
function runsNatively(appId: string): boolean {
  if (!isRuntimeAvailable()) return false;
  const { isEgretRuntime: own, whileUser } = G.accCtrl.data;
  if (G.sdkCfg.isTest || whileUser === 1) return G.miniAppRuntime === 'EgretRuntime';
  return (own ?? G.maMgr.getMb(appId)?.data.egretRuntimeEnabled) === 1;
}

export function buildMiniApp(appId: string, recordId: string, handlers: readonly OwnHandler[] = []): ke.MA.MiniApp {
  const miniApp = new ke.MA.MiniApp();
  const isNative = runsNatively(recordId);
  if (isNative) G.washLogs(['EgretJS: ', '-------isEgretRuntime------'], 'info');
  const sides = [screen.width, screen.height].sort((a, b) => a - b);
  const { env } = G.sdk?.getInitData() ?? {};
  const [width, height] = sides;
  Object.assign(miniApp, { appId, env, width, height, mode: isNative ? 'EgretRuntime' : undefined });
  for (const { api, handler } of handlers) {
    supportedRequests[api] ??= 1;
    miniApp.registerHandler(api, handler);
  }
  return miniApp;
}
