export {
  CommentBar as CKeyboard_001,
  CommentInput as CKeyboard_Input_001,
  CommentKeys as _CKeyboard_Input_Bottom_001,
  CommentPanel as CKeyboard_Panel_001,
} from './CommentBar';
export { CommentStickers as CEmojiBoard } from './CommentStickers';
export {
  EmptyArea as _CKeyboard_EmptyArea,
  type KeyboardData,
  KeyboardTemplate as _CKeyboardTemplate,
  PanelContainer as _CKeyboard_PanelContainer,
} from './KeyboardTemplate';
export { StickerBoard, type StickerBoardProps } from './StickerBoard';
export { StickerCategories as CEmojiCategoryControl } from './StickerCategories';
