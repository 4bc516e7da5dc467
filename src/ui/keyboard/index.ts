export { CommentBar, CommentInput, CommentKeys, CommentPanel } from './CommentBar';
export { CommentStickers } from './CommentStickers';
export { EmptyArea, type KeyboardData, KeyboardTemplate, PanelContainer } from './KeyboardTemplate';
export { StickerBoard, type StickerBoardProps } from './StickerBoard';
export { StickerCategories } from './StickerCategories';
