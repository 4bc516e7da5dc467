import { type ReactNode, useEffect, useLayoutEffect, useState } from 'react';
import { speak } from '../../data';
import { G, ke } from '../../framework';
import type { LaunchProperties } from '../../host/contract';
import { CommCacheKey } from '../../model/storage/keys';
import type { BootError } from '../shell/boot';
import { openFeatures } from './features';
import { MainView } from './MainView';
import { offerToLeave } from './offerToLeave';
import { enterBehindHome } from './RootView';
import { StartErrorView } from './StartErrorView';

const SDK_LOG_LEVEL = 5;
const START_PAGE_DELAY_MS = 100;
/** Every start opens these screens, so their code is loaded while the servers are being asked. */
const ON_THE_WAY = ['LoginPre', 'LoginPhone'];
/** Older native sides open the splash screen by themselves. */
const FIRST_THAT_WAITS = 1_001_007;

type Phase = { name: 'booting' } | { name: 'ready'; first?: string } | { name: 'failed'; errCode: BootError['code'] };

function openStartPage({ packVersion = '' }: LaunchProperties): void {
  const open = () => G.NativeUtil.callNative('openStartPage');
  if (ke.SYS.isIOS) open();
  else if (ke.STR.getVerNum(packVersion.replace('v', '')) >= FIRST_THAT_WAITS) {
    ke.setTimeout(open, START_PAGE_DELAY_MS);
  }
}

/** A user who logged in last time will probably skip the login page, so the rest of the app is loaded early. */
async function bringFeatures(): Promise<void> {
  if (await G.LocalStorage.getItem(CommCacheKey.TOKEN)) await openFeatures().catch(() => {});
}

/** Shows the cached home page of the last run, if there is one, before anything else. */
async function showLastHome(show: (phase: Phase) => void): Promise<boolean> {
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

async function start(launch: LaunchProperties, show: (phase: Phase) => void): Promise<void> {
  ke.LOG.setLvl('deduzaz', SDK_LOG_LEVEL);
  openStartPage(launch);
  G.prepareProj(launch);
  G.prepare(launch);
  offerToLeave();
  // The host delivers the notification that has opened the app as soon as a page reports that it is visible.
  G.NativeUtil.listenCallRn();
  if (!ke.SYS.isIOS) G.NativeUtil.listenCallRnInHome();
  const isHome = await showLastHome(show);
  if (!isHome) for (const name of ON_THE_WAY) G.moduleMgr.bring(name).catch(() => {});
  void bringFeatures();
  G.boot((error) => {
    if (error) {
      G.sdkCfg.appConfigData.customerLang = G.LangAdapter.customerLangAdapter(G.appInfo.sysLanguage ?? '');
      G.NativeUtil.closePage();
      return show({ name: 'failed', errCode: error.code });
    }
    // The cached home page may be in another language.
    if (isHome && G.lastHome.language === G.sdkCfg.appConfigData.rnLang) enterBehindHome();
    else show({ name: 'ready' });
  });
}

/** The app's root component: starts it once, then shows the main view or the start error. */
export function AppRootView(launch: LaunchProperties): ReactNode {
  const [phase, show] = useState<Phase>({ name: 'booting' });
  // Nothing has been rendered yet, so there is no reason to wait.
  // biome-ignore lint/correctness/useExhaustiveDependencies: the app starts only once.
  useLayoutEffect(() => void start(launch, show), []);
  if (phase.name === 'failed') return <StartErrorView errCode={phase.errCode} />;
  if (phase.name === 'booting') return null;
  return G.testMode ? <TestRootView /> : <MainView key={phase.first} first={phase.first} />;
}

/** Test builds open with a list of all screens instead of the login. */
function TestRootView(): ReactNode {
  useEffect(() => G.NativeUtil.closePage(), []);
  return <MainView first="CTestPage_index" />;
}
