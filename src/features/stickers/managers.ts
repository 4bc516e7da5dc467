import { bigStickers, SMALL_STICKER_ITEMS, type StickerItem } from './table';

/** The stickers of one category, split into the pages of a picker. */
export interface StickerCategory {
  name: string;
  stickers: readonly StickerItem[];
  start: number;
  end: number;
  poster?: string;
}

const dictionary = (stickers: readonly StickerItem[]): Readonly<Record<string, string>> =>
  Object.fromEntries(stickers.map(({ name, resource }) => [name, resource]));

const COLUMNS = 7;
const ROWS = 4;
const PAGE_SIZE = COLUMNS * ROWS;

/** The small stickers, which are used within texts. */
export class StickerManagerSmall {
  private static readonly one = new StickerManagerSmall();
  static getInstance = (): StickerManagerSmall => StickerManagerSmall.one;
  static isSticker = (token: string): boolean => token in StickerManagerSmall.one.dictionary;

  private readonly dictionary = dictionary(SMALL_STICKER_ITEMS);

  getAllStickers = (): readonly StickerItem[] => SMALL_STICKER_ITEMS;
  getAllSmallStickersNameDic = (): Readonly<Record<string, string>> => this.dictionary;

  // For code outside this repository

  getAllSmallStickersName = (): readonly string[] => Object.keys(this.dictionary);
  getCagegoryPageCount = (): number => Math.ceil(SMALL_STICKER_ITEMS.length / PAGE_SIZE);
}

/**
 * The large stickers, which are sent as messages, with a page for each series; the first page is for the small ones.
 */
export class StickerManagerColumn {
  private static one?: StickerManagerColumn;
  static getInstance(): StickerManagerColumn {
    StickerManagerColumn.one ??= new StickerManagerColumn();
    return StickerManagerColumn.one;
  }

  private readonly groups = bigStickers();
  private readonly columns = this.groups.map(([, stickers]) => stickers);
  private readonly dictionary = dictionary(this.columns.flat());
  private readonly categories: readonly StickerCategory[] = [['SmallGif', []] as const, ...this.groups].map(
    ([name, stickers], page) => ({ name, stickers, start: page, end: page + 1, poster: stickers[0]?.resource }),
  );

  getAllStickersColumn = (): readonly (readonly StickerItem[])[] => this.columns;
  getAllBigStickersDict = (): Readonly<Record<string, string>> => this.dictionary;
  getAllCategory = (): readonly StickerCategory[] => this.categories;

  // For code outside this repository

  getAllBigStickersNameArr = (): readonly string[] => Object.keys(this.dictionary);
  getCategoryOrderByIndex = (page: number): number =>
    Math.max(
      0,
      this.categories.findIndex(({ start, end }) => start <= page && page < end),
    );
  getIndexByCategory = (name: string): number => this.categories.find((category) => category.name === name)?.start ?? 0;
}
