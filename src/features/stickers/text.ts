import { SMALL_STICKERS } from '../../ui/media/stickerNames';
import { EmojiReader } from '../../ui/texts/emoji';
import { StickerManagerSmall } from './managers';

/** A text split into words and small stickers. */
export type ContentItem = { Content: string } | { Resources: string; attr: { Type: '0' } };

const TOKEN_LENGTH = '[ccut]'.length;
/** More than the longest message from the app has. Drawing tens of thousands would stop the reader's phone. */
const MOST_PIECES = 600;

export function splitStickers(text = ''): ContentItem[] {
  const pictures = StickerManagerSmall.getInstance().getAllSmallStickersNameDic();
  const items: ContentItem[] = [];
  let end = 0;
  const say = (Content: string) => Content && items.push({ Content });
  for (const { 0: match, index } of text.matchAll(SMALL_STICKERS)) {
    // The rest stays words.
    if (items.length >= MOST_PIECES) break;
    say(text.slice(end, index));
    // Some texts have a slash before the closing bracket.
    const name = match.replace(/\/\]$/, ']');
    const picture = Object.hasOwn(pictures, name) ? pictures[name] : undefined;
    if (picture) items.push({ Resources: picture, attr: { Type: '0' } });
    else say(name);
    end = index + match.length;
  }
  say(text.slice(end));
  return items.length ? items : [{ Content: '' }];
}

/** Edits a text at the cursor, whose position is counted like in text fields. */
export class StickerEventManager {
  private static readonly one = new StickerEventManager();
  static getInstance = (): StickerEventManager => StickerEventManager.one;

  insertSmallPicker(text: string | undefined, insert: string, cursor: number): string {
    if (!text) return insert;
    const at = text === '@' ? 1 : cursor;
    return text.slice(0, at) + insert + text.slice(at);
  }

  /** Deletes a whole sticker or a single character. */
  deleteSticker(text: string, cursor: number): string {
    const before = text.slice(0, cursor);
    const left = StickerManagerSmall.isSticker(before.slice(-TOKEN_LENGTH))
      ? before.slice(0, -TOKEN_LENGTH)
      : EmojiReader.subSequence(before, 0, -1);
    return left + text.slice(cursor);
  }
}
