import { COMMUNITY_PAGES } from '../../data/requests/community';
import { G, ke } from '../../framework';
import { posting } from '../../model/rest/requests';
import { requestSign } from '../../model/rest/sign';
import { STORAGE_KEY } from '../../model/storage/keys';

/** The server's answer about a newer version. "cn" in a field means that the prompt is not meant for this phone. */
interface UpdateConfig {
  region?: string;
  language?: string;
  content?: string;
  highestVersion?: string;
  contentId?: string | number;
}

const NOT_HERE = 'cn';
const DISMISSED = '1';
const WIFI_ONLY = 1;
const PATIENCE_MS = 10_000;

function ask(config: UpdateConfig, isWeak: boolean, done: () => void): void {
  G.bizInfoCtrl.setData({ isShowUpdateModal: 1 });
  const { content, highestVersion } = config;
  G.modal.show('appUpdate', { type: isWeak ? 1 : 0, content, highestVersion, cb: done });
  G.NativeUtil.closePage();
  G.biCommunity.event(isWeak ? 'soft_update' : 'force_update', { type: '更新询问' });
}

/** A dismissed prompt is shown again only when its content has changed. */
async function isDismissed(contentId: string): Promise<boolean> {
  const seen = await G.LocalStorage.getItem(STORAGE_KEY.SOFT_UPDATE_CONTENT);
  if (seen && seen !== contentId) await G.LocalStorage.setItem(STORAGE_KEY.SOFT_UPDATE, '0');
  await G.LocalStorage.setItem(STORAGE_KEY.SOFT_UPDATE_CONTENT, contentId);
  return (await G.LocalStorage.getItem(STORAGE_KEY.SOFT_UPDATE)) === DISMISSED;
}

async function restoreAutoPlay(): Promise<void> {
  const stored = await G.LocalStorage.getItem(STORAGE_KEY.AUTO_PLAY_CFG);
  if (!stored) await G.LocalStorage.setItem(STORAGE_KEY.AUTO_PLAY_CFG, String(WIFI_ONLY));
  G.settingInfoCtrl.setData({ autoPlayFlag: stored ? Number(stored) : WIFI_ONLY });
}

async function fetchConfig(): Promise<UpdateConfig | undefined> {
  const { packVersion: version, isCN, platform } = G.appInfo;
  const request = { sign: requestSign(), version, area: isCN ? 1 : 2, platform };
  const asked = posting(COMMUNITY_PAGES.queryPackage)(request);
  // The request may also fail later, when nobody waits for it any more.
  asked.catch(ke.quietly);
  const reply = await Promise.race([
    asked,
    new Promise<undefined>((resolve) => void ke.setTimeout(() => resolve(undefined), PATIENCE_MS)),
  ]);
  return reply?.config ? (JSON.parse(reply.config) as UpdateConfig) : undefined;
}

/** Continues at once unless there is a newer version; then the user decides. Never makes the start fail. */
export async function checkForUpdate(goOn: () => void): Promise<void> {
  // The login page is still in front, and would take another login.
  const hideLoading = ke.showLoading('res');
  // Comes first, even if the check fails: without the user's setting, videos would play over mobile data.
  await restoreAutoPlay().catch((error: unknown) => G.log.warn('The setting for videos could not be read', error));
  try {
    const config = await fetchConfig().finally(hideLoading);
    if (config && config.language !== NOT_HERE) {
      G.biCommunity.event('pakage_update', { pakage_update_type: 1, action_name: 'default' });
      return ask(config, false, goOn);
    }
    if (config && config.region !== NOT_HERE) {
      if (!(await isDismissed(String(config.contentId)))) return ask(config, true, goOn);
    }
  } catch (error) {
    G.log.warn('The update check failed', error);
  }
  goOn();
}
