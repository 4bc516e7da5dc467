import type { Translation } from '..';

export const stickers: Translation<'stickers'> = {
  emoji_shlo: '打招呼',
  emoji_placeholder: '[表情]',
};
