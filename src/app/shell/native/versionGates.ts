import { G, ke } from '../../../framework';

/** Versions of test builds. For `since`, the first has every feature and the second has none. */
const TEST = 9_009_009;
const NATIVE_ABILITIES_TEST = 9_009_008;
const PAY = 1_001_005;
const MEDIA = { ios: 1_001_009, android: 1_001_006 } as const;
const MEDIA_OVERSEAS = { ios: 1_001_007, android: 1_001_009 } as const;
/** iOS hosts up to this version, and one test build, always vibrate by themselves when a tab is pressed. */
const VIBRATES_ITSELF = { upTo: 1_002_006, test: 9_009_007 } as const;
const SELECTABLE_TEXT = { ios: 1_000_004, android: 1_000_002 } as const;

const platform = () => (ke.SYS.isIOS ? 'ios' : 'android');
const version = (): number => G.appInfo.appVersionNum ?? 0;
const since = (first: number): boolean =>
  version() !== NATIVE_ABILITIES_TEST && (version() >= first || version() === TEST);

/** The features of this host, derived from its version. */
export class VerCompatibilityUtil {
  static checkTxMediaEnable(): boolean {
    return G.appInfo.isCN ? since(MEDIA[platform()]) : version() >= MEDIA_OVERSEAS[platform()];
  }
  /** Whether the app vibrates when a tab is pressed, and has a setting for it. */
  static checkVibrationEnable(): boolean {
    return !ke.SYS.isIOS || (version() > VIBRATES_ITSELF.upTo && version() !== VIBRATES_ITSELF.test);
  }
  static checkYSDMediaEnable(): boolean {
    const { PLUGIN, ADAPTER, API, mgr } = ke.AB;
    return mgr.getPlugin(PLUGIN.music_engine).isAdapterHas(ADAPTER.music_engine.tencent, API.music_engine.preload);
  }
  static checkPayEnable(): boolean {
    return since(PAY);
  }

  // For code outside this repository

  static get TARGET_TXMEDIA_VERSION(): number {
    return MEDIA[platform()];
  }
  static get TARGET_TXMEDIA_VERSION_HW(): number {
    return MEDIA_OVERSEAS[platform()];
  }
  static readonly TARGET_PAY_VERSION = PAY;
  static readonly TARGET_TEST_VERSION = TEST;
  static readonly TARGET_NATIVE_ABILITIES_TEST_VERSION = NATIVE_ABILITIES_TEST;
  static seletableTextSwtich(appVersionNum: number): boolean {
    return appVersionNum > SELECTABLE_TEXT[platform()] && appVersionNum !== TEST;
  }
  static checkRecordEnable(): boolean {
    return true;
  }
}
