import type { Platform } from '../../scripts/phoneBundle';
import { SCALE } from './screen/fonts';
import type { Size } from './screen/geometry';

export const USUAL_SIZE = { width: 390, height: 844 };
/** What the system's bars cover: above the clock, below Android's three buttons or the line on an iPhone. */
export const BARS = { android: { top: 24, bottom: 48 }, ios: { top: 47, bottom: 34 } };
/** The constants of React Native's own modules. */
export const constantsOf = (platform: Platform, size: Size): Readonly<Record<string, object>> => ({
  PlatformConstants: {
    isTesting: false,
    reactNativeVersion: { major: 0, minor: 86, patch: 3 },
    isDisableAnimations: false,
    Version: 34,
    Release: '14',
    Model: 'Desk',
    Brand: 'Desk',
    Manufacturer: 'Desk',
    uiMode: 'normal',
    osVersion: '17.0',
    systemName: 'iOS',
    interfaceIdiom: 'phone',
    forceTouchAvailable: false,
  },
  DeviceInfo: { Dimensions: dimensionsOf(size) },
  RNCSafeAreaContext: {
    initialWindowMetrics: { insets: { left: 0, right: 0, ...BARS[platform] }, frame: { x: 0, y: 0, ...size } },
  },
  SourceCode: { scriptURL: 'file:///main.jsbundle' },
  I18nManager: { isRTL: false, doLeftAndRightSwapInRTL: true, localeIdentifier: 'en_US' },
  StatusBarManager: { HEIGHT: 24, DEFAULT_BACKGROUND_COLOR: 0 },
  AppState: { initialAppState: 'active' },
});
function dimensionsOf({ width, height }: Size) {
  const window = { width, height, scale: SCALE, fontScale: 1 };
  const pixels = { ...window, width: width * SCALE, height: height * SCALE, densityDpi: 160 * SCALE };
  return { window, screen: window, windowPhysicalPixels: pixels, screenPhysicalPixels: pixels };
}
export const LAUNCH = {
  deviceName: 'Desk',
  isSimulator: '0',
  deviceCpuABI: 'arm64-v8a',
  packageName: 'com.vimbo.app',
  packageChannelName: 'com.vimbo.app',
  packVersion: 'v1.2.8',
  clid: '1',
  version: '14',
  sysVersion: '14',
  language: 'en',
  sysLanguage: 'en',
  area: 'us',
  env: 'prod',
  countryCode: 'US',
  simCountryCode: 'US',
  networkCountryCode: 'US',
};
