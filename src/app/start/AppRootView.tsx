import { type ReactNode, useEffect, useLayoutEffect, useState } from 'react';
import { speak } from '../../data';
import { G, ke } from '../../framework';
import type { LaunchProperties } from '../../host/contract';
import type { BootError } from '../shell/boot';
import { openFeatures } from './features';
import { MainView } from './MainView';
import { offerToLeave } from './offerToLeave';
import { enterBehindHome } from './RootView';
import { StartErrorView } from './StartErrorView';

const SDK_LOG_LEVEL = 5;
const START_PAGE_DELAY_MS = 100;
/** Every start leads through these: their code comes while the servers are asked. */
const ON_THE_WAY = ['LoginPre', 'LoginPhone'];
/** Earlier native sides open their start page by themselves. */
const FIRST_THAT_WAITS = 1_001_007;

type Phase = { name: 'booting' } | { name: 'ready'; first?: string } | { name: 'failed'; errCode: BootError['code'] };

function openStartPage({ packVersion = '' }: LaunchProperties): void {
  const open = () => G.NativeUtil.callNative('openStartPage');
  if (ke.SYS.isIOS) open();
  else if (ke.STR.getVerNum(packVersion.replace('v', '')) >= FIRST_THAT_WAITS) {
    ke.setTimeout(open, START_PAGE_DELAY_MS);
  }
}

/** Who logged in last time will hardly see the login page: the rest of the app comes while the servers are asked. */
async function bringFeatures(): Promise<void> {
  if (await G.LocalStorage.getItem(G.CommCacheKey.TOKEN)) await openFeatures().catch(() => {});
}

/** Shows the home page of last time, if there is one, before anything else is done. */
async function showLastHome(show: (phase: Phase) => void): Promise<boolean> {
  if (G.CUseNewLogin || G.testMode) return false;
  try {
    if (!(await G.lastHome.recall())) return false;
    speak(G.lastHome.language);
    await G.moduleMgr.bring('MyHome');
  } catch {
    // A phone whose memory fails starts all the same.
    G.lastHome.leave();
    return false;
  }
  // Pictures need to know their servers.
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
  // The phone hands over the notice that has opened the app as soon as a page says that it stands.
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
    // The home page of last time may have spoken another language.
    if (isHome && G.lastHome.language === G.sdkCfg.appConfigData.rnLang) enterBehindHome();
    else show({ name: 'ready' });
  });
}

/** The app as the host sees it: boots once, then shows the main view or why there is none. */
export function AppRootView(launch: LaunchProperties): ReactNode {
  const [phase, show] = useState<Phase>({ name: 'booting' });
  // Nothing is drawn yet that could be waited for.
  // biome-ignore lint/correctness/useExhaustiveDependencies: the app starts once, with what it was launched with.
  useLayoutEffect(() => void start(launch, show), []);
  if (phase.name === 'failed') return <StartErrorView errCode={phase.errCode} />;
  if (phase.name === 'booting') return null;
  return G.testMode ? <TestRootView /> : <MainView key={phase.first} first={phase.first} />;
}

/** Test builds open on a list of all screens instead of the login. */
function TestRootView(): ReactNode {
  useEffect(() => G.NativeUtil.closePage(), []);
  return <MainView first="CTestPage_index" />;
}
