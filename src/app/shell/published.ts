import { ke } from '../../framework';

/** Names by which code outside this repository reads this folder from `G`. */
export { STORAGE_KEY } from '../../model/storage/keys';
export { EmojiReader } from '../../ui/texts/emoji';
export { compareVersion } from '../../ui/texts/shorten';
export { setDeviceInfo } from './appInfo';
export { HEAD_LEADS_TO as CAccountHead_ON_PRESS_TYPE } from './names';
export { ResFetcher } from './ResFetcher';
export { getCurrentDate, getCurrentTimestamp, isToday, UT } from './time';

export const RES = {
  /** The address of a screen's picture. */
  getPath: (name: string): string => ke.R.getCrc32Url(name, ke.R.getResItem(name), true),
};
