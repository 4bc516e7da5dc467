/*
 * Derives, from a single Device, the plain data that an app reads at its start: the constants of
 * its native modules and its launch properties. Both exports only read the device, so equal phones
 * give equal answers. The bars supply the safe area's insets as well as the status bar's height,
 * which keeps the two in step.
 */
import { apiLevelOf, type Device } from './device';

/** The constants of React Native's own modules. */
export const constantsOf = (device: Device): Readonly<Record<string, object>> => ({
  PlatformConstants: {
    isTesting: false,
    reactNativeVersion: { major: 0, minor: 86, patch: 3 },
    isDisableAnimations: false,
    Version: apiLevelOf(device),
    Release: String(device.version),
    Model: 'Desk',
    Brand: 'Desk',
    Manufacturer: 'Desk',
    uiMode: 'normal',
    osVersion: `${device.version}.0`,
    systemName: 'iOS',
    interfaceIdiom: 'phone',
    forceTouchAvailable: false,
  },
  DeviceInfo: { Dimensions: dimensionsOf(device) },
  RNCSafeAreaContext: {
    initialWindowMetrics: {
      insets: { left: 0, right: 0, ...device.bars },
      frame: { x: 0, y: 0, width: device.width, height: device.height },
    },
  },
  SourceCode: { scriptURL: 'file:///main.jsbundle' },
  I18nManager: { isRTL: false, doLeftAndRightSwapInRTL: true, localeIdentifier: device.language.replace('-', '_') },
  StatusBarManager: { HEIGHT: device.bars.top, DEFAULT_BACKGROUND_COLOR: 0 },
  AppState: { initialAppState: 'active' },
});
/**
 * React Native divides the physical sizes by their scale again where it finds them, so both forms
 * must describe the same window.
 */
function dimensionsOf({ width, height, scale }: Device) {
  // The application has its own text size, whatever the user has chosen.
  const window = { width, height, scale, fontScale: 1 };
  // The new sizes must follow the spread, or points would replace them: 390 × 844 at scale 3
  // becomes 1170 × 2532, with 480 dpi.
  const pixels = { ...window, width: width * scale, height: height * scale, densityDpi: 160 * scale };
  // Window and screen are equal because the bars are not subtracted.
  return { window, screen: window, windowPhysicalPixels: pixels, screenPhysicalPixels: pixels };
}
/** The launch properties that the application passes. */
export const launchOf = ({ platform, version, language }: Device) => ({
  platform,
  deviceName: 'Desk',
  isSimulator: '0',
  deviceCpuABI: 'arm64-v8a',
  packageName: 'com.vimbo.app',
  packageChannelName: 'com.vimbo.app',
  packVersion: 'v1.2.8',
  clid: '1',
  version: String(version),
  sysVersion: String(version),
  language,
  sysLanguage: language,
  area: 'us',
  env: 'prod',
  countryCode: 'US',
  simCountryCode: 'US',
  networkCountryCode: 'US',
});
