import { G } from '../../../framework';
import { SMALL_STICKERS, stickerAt } from '../../../ui/media/stickerNames';

/** Whether a text contains only small stickers and needs no translation. */
export function isOnlyEmoji(text = ''): boolean {
  const rest = text.replace(SMALL_STICKERS, (token) => (G.StickerManagerSmall.isSticker(token) ? '' : token));
  return !!text && !rest;
}

enum Large {
  none,
  branded,
  sticker,
}
function largeIn(photo: string | readonly string[] | null | undefined): Large {
  const isOurs = (path: string): boolean => path.includes('vurandel_');
  if (!photo) return Large.none;
  if (typeof photo !== 'string') return photo.some(isOurs) ? Large.branded : Large.none;
  const names = G.StickerManagerColumn.getInstance().getAllBigStickersDict();
  for (const path of photo.split(',').map((each) => stickerAt(each) ?? each)) {
    if (Object.hasOwn(names, path)) return Large.sticker;
    if (isOurs(path)) return Large.branded;
  }
  return Large.none;
}

/** Reports a written text to the statistics, and whether it contains stickers. */
export function emojiReportBi(
  { type, content = '', photo }: { type: string; content?: string; photo?: string | readonly string[] | null },
  more: object = {},
): void {
  const emoji_s = Number((content.match(SMALL_STICKERS) ?? []).some((token) => G.StickerManagerSmall.isSticker(token)));
  G.biCommunity.event(type, { emoji_l: largeIn(photo), emoji_s, ...more });
}
export const EmojiReportUtil = { isOnlyEmoji, emojiReportBi };
