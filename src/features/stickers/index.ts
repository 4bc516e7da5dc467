export { CommentRichText } from './CommentRichText';
export { StickerManagerColumn, StickerManagerSmall } from './managers';
export { StickerModal } from './StickerModal';
export { StickerEventManager, splitStickers } from './text';
