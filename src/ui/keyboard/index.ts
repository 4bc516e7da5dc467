export {
  CKeyboard_001,
  CKeyboard_Input_001,
  CKeyboard_Panel_001,
  KeyboardInputBottom as _CKeyboard_Input_Bottom_001,
} from './CommentBar';
export { CEmojiBoard } from './CommentStickers';
export {
  EmptyArea as _CKeyboard_EmptyArea,
  type KeyboardData,
  KeyboardTemplate as _CKeyboardTemplate,
  PanelContainer as _CKeyboard_PanelContainer,
} from './KeyboardTemplate';
export { StickerBoard, type StickerBoardProps } from './StickerBoard';
export { CEmojiCategoryControl } from './StickerCategories';
