import { type AppInfo, SYS } from '../core';
import { $clientInfo, type Options } from './state';

export type PhoneInfo = Partial<AppInfo> & Options;

/** The app's codes of languages that hosts call differently. */
const APP_CODES: Readonly<Record<string, string>> = { kr: 'kor', tw: 'cht' };
let known: PhoneInfo | undefined;

/** The app and its phone as the host described them at the start; later changes arrive only as events. */
export function getAppInfo(): PhoneInfo {
  if (known) return known;
  const language = SYS.appInfo.channelLanguage?.toLowerCase() ?? '';
  const info = { ...SYS.appInfo, channelLanguage: APP_CODES[language] ?? language };
  // Before the host has described itself, the answer must not be cached.
  if (info.packageName) known = info;
  return info;
}

export function setAppInfo(info: PhoneInfo): void {
  known = info;
}

export function deviceInfo(): Readonly<Record<string, string | undefined>> {
  return { ...($clientInfo.equipmentInfo as Record<string, string>), ...getAppInfo().equipmentInfo };
}

/** The system's language, as the phone reports it. */
export const systemLanguage = (): string | undefined => {
  const { sysLang, sysLanguage } = getAppInfo();
  return (sysLang as string | undefined) ?? sysLanguage;
};
