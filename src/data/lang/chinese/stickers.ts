/*
 * Chinese names of the sticker groups, and the placeholder text for an emoji.
 */
import type { Translation } from '..';

export const stickers: Translation<'stickers'> = {
  stickers_small: '小表情',
  stickers_orange_cat: '橘猫',
  stickers_dog: '小狗',
  stickers_cat: '小猫',
  stickers_reactions: '动态表情',
  emoji_shlo: '打招呼',
  emoji_placeholder: '[表情]',
};
