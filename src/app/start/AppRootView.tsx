import { type ReactNode, useEffect, useLayoutEffect, useState } from 'react';
import { speak } from '../../data';
import { G, ke } from '../../framework';
import { navParamsStore, useData } from '../../framework/rx';
import type { LaunchProperties } from '../../host/contract';
import { CommCacheKey } from '../../model/storage/keys';
import { preloadPictures } from '../../ui/media/preloadPictures';
import type { BootError } from '../shell/boot';
import { loginPage } from '../shell/nativeRequests';
import { openFeatures } from './features';
import { MainView } from './MainView';
import { offerToLeave } from './offerToLeave';
import { enterBehindHome, enterBehindLogin } from './RootView';
import { StartErrorView } from './StartErrorView';

const SDK_LOG_LEVEL = 5;
const START_PAGE_DELAY_MS = 100;
/** Older native sides open the splash screen by themselves. */
const FIRST_THAT_WAITS = 1_001_007;

type Phase =
  | { name: 'booting' }
  | { name: 'ready'; first?: string; firstParams?: object }
  | { name: 'failed'; errCode: BootError['code'] };
/** Belongs to the running app, not to its window, of which there may be several one after another. */
const app = new ke.Emitter<{ phase: Phase }>();
const show = (phase: Phase): void => void app.setData({ phase });

function openStartPage({ packVersion = '' }: LaunchProperties): void {
  const open = () => G.NativeUtil.callNative('openStartPage');
  if (ke.SYS.isIOS) open();
  else if (ke.STR.getVerNum(packVersion.replace('v', '')) >= FIRST_THAT_WAITS) {
    ke.setTimeout(open, START_PAGE_DELAY_MS);
  }
}

const hasLogin = async (): Promise<boolean> => !!(await G.LocalStorage.getItem(CommCacheKey.TOKEN));

/** A user who logged in last time will probably skip the login page, so the rest of the app is loaded early. */
async function bringFeatures(): Promise<void> {
  if (await hasLogin()) await openFeatures().catch(() => {});
}

/** Starts with the login page itself, as any page before it would delay its form. */
async function showLogin(): Promise<void> {
  if (G.hasNativeLogin || G.testMode) return show({ name: 'ready' });
  const first = loginPage();
  try {
    const [isKnown] = await Promise.all([hasLogin(), G.moduleMgr.bring(first)]);
    // By their id, the parameters apply only to this first visit.
    const $paramsId = navParamsStore.add({ isRefused: !isKnown });
    show({ name: 'ready', first, firstParams: { $paramsId } });
    ke.whenPainted(enterBehindLogin);
  } catch {
    // The usual first screen opens the login as well, and reports failures.
    show({ name: 'ready' });
  }
}

/** Shows the cached home page of the last run, if there is one, before anything else. */
async function showLastHome(): Promise<boolean> {
  if (G.hasNativeLogin || G.testMode) return false;
  try {
    if (!(await G.lastHome.recall())) return false;
    speak(G.lastHome.language);
    await G.moduleMgr.bring('MyHome');
  } catch {
    // The app must start even if the phone's storage fails.
    G.lastHome.leave();
    return false;
  }
  // The addresses of pictures depend on the configuration.
  ke.PROJ.load(() => {});
  const painted = G.lastHome.painted();
  show({ name: 'ready', first: 'MyHome' });
  await painted;
  return true;
}

async function start(launch: LaunchProperties): Promise<void> {
  show({ name: 'booting' });
  ke.LOG.setLvl('deduzaz', SDK_LOG_LEVEL);
  openStartPage(launch);
  G.prepareProj(launch);
  G.prepare(launch);
  offerToLeave();
  // The host delivers the notification that has opened the app as soon as a page reports that it is visible.
  G.NativeUtil.listenCallRn();
  if (!ke.SYS.isIOS) G.NativeUtil.listenCallRnInHome();
  const isHome = await showLastHome();
  // The code and pictures of the login pages are loaded while the servers are being asked.
  if (!isHome) {
    for (const name of new Set([loginPage(), 'LoginPhone'])) G.moduleMgr.bring(name).catch(() => {});
    preloadPictures(() => ['login_bg', 'login_hero']);
  }
  void bringFeatures();
  G.boot((error) => {
    if (error) {
      G.sdkCfg.appConfigData.customerLang = G.LangAdapter.customerLangAdapter(G.appInfo.sysLanguage ?? '');
      G.NativeUtil.closePage();
      return show({ name: 'failed', errCode: error.code });
    }
    // The cached home page may be in another language.
    if (isHome && G.lastHome.language === G.sdkCfg.appConfigData.rnLang) enterBehindHome();
    else void showLogin();
  });
}

/** If the app is already running, a new window shows it from its lowest page on. */
function resume(): void {
  // The new window has a splash screen of its own.
  G.NativeUtil.isClose = false;
  const { bottom } = G.moduleMgr;
  if (app.data.phase?.name !== 'ready' || !bottom) return;
  G.moduleMgr.activeScreenName = bottom.name;
  show({ name: 'ready', first: bottom.name, firstParams: bottom.params });
}

/** The app's root component: starts it once, then shows the main view or the start error. */
export function AppRootView(launch: LaunchProperties): ReactNode {
  useState(resume);
  useData(app, ['phase']);
  // Nothing has been rendered yet, so there is no reason to wait.
  // biome-ignore lint/correctness/useExhaustiveDependencies: the app starts only once.
  useLayoutEffect(() => void (app.data.phase ?? start(launch)), []);
  const { phase = { name: 'booting' } } = app.data;
  if (phase.name === 'failed') return <StartErrorView errCode={phase.errCode} />;
  if (phase.name === 'booting') return null;
  return G.testMode ? (
    <TestRootView />
  ) : (
    <MainView key={phase.first} first={phase.first} firstParams={phase.firstParams} />
  );
}

/** Test builds open with a list of all screens instead of the login. */
function TestRootView(): ReactNode {
  useEffect(() => G.NativeUtil.closePage(), []);
  return <MainView first="CTestPage_index" />;
}
