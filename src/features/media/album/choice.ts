import { worded } from '../../../data';
import { LIMITS } from '../../../data/config/limits';
import { G, ke } from '../../../framework';
import { valuesOf } from '../../../model/tables';
import type { AlbumItem, ChosenItem } from '../../../ui/media/album';
import { isVideo } from './library';

export const LONGEST_VIDEO_S = 600;
const MEGABYTE = 1024 * 1024;
const SMALL_PHONE_VIDEO = 250 * MEGABYTE;

/** Large videos are too much for some iPhones. */
const isSmallPhone = (): boolean => ke.SYS.isIOS && (!G.isIphoneX() || /xr/i.test(G.appInfo.deviceName ?? ''));

/** Photos taken in the app have no timestamp, but every file has a name. */
const isSame = (one: AlbumItem, other: AlbumItem): boolean =>
  one.image.filename === other.image.filename && one.timestamp === other.timestamp;
export const placeOf = (item: AlbumItem, chosen: readonly ChosenItem[]): number =>
  chosen.findIndex((each) => isSame(each, item));

/** Whether anything else could be selected; until then all items can be viewed. */
export const isAnyOpen = (chosen: readonly ChosenItem[]): boolean =>
  chosen.length < LIMITS.post.pictures && !chosen.some(isVideo);
/** Whether this item could be selected; others are greyed out. */
export const isOpen = (item: AlbumItem, chosen: readonly ChosenItem[]): boolean =>
  isAnyOpen(chosen) && (chosen.length === 0 || !isVideo(item));

const tooLarge = (text: 'image_size_more_than_5m' | 'video_size_limit_tips', size: string): string =>
  ke.STR.placeholder(G.LANG[text], { size });

/** Why an item can't be selected: a message, or "" if the overlay on the item is enough. */
function refusal(item: AlbumItem, chosen: readonly ChosenItem[]): string | undefined {
  const { fileSize, playableDuration = 0 } = item.image;
  const { $piclimit = 0, $videolimit = 0 } = valuesOf('c_media_parameter');
  if (chosen.some(isVideo)) return G.LANG.post_toast_most_choice_video;
  if (!isVideo(item)) {
    if (fileSize > $piclimit * MEGABYTE) return tooLarge('image_size_more_than_5m', `${$piclimit}M`);
    return chosen.length >= LIMITS.post.pictures ? G.LANG.post_toast_most_choice_picture : undefined;
  }
  if (chosen.length > 0) return '';
  if (isSmallPhone() && fileSize >= SMALL_PHONE_VIDEO) return tooLarge('video_size_limit_tips', '250M');
  if (playableDuration > LONGEST_VIDEO_S) return tooLarge('video_size_limit_tips', worded('10分钟'));
  if (fileSize >= $videolimit * MEGABYTE * 1024) return tooLarge('video_size_limit_tips', `${$videolimit}G`);
  return undefined;
}

/** Selects or deselects an item; if that isn't possible, tells the user and returns the selection unchanged. */
export function toggle(item: AlbumItem, position: number, chosen: readonly ChosenItem[]): readonly ChosenItem[] {
  const place = placeOf(item, chosen);
  if (place >= 0) return chosen.filter((_, index) => index !== place);
  const reason = refusal(item, chosen);
  if (reason) ke.MSG.show(reason);
  return reason === undefined ? [...chosen, { ...item, position }] : chosen;
}
