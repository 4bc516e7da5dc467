import type { ReactNode } from 'react';
import { ke } from '../../framework';
import { StickerBoard, type StickerBoardProps } from './StickerBoard';

/** The stickers below a comment field, with a single key: it sends if nothing can be deleted. */
export const CommentStickers = ({ onPickSend, ...board }: Omit<StickerBoardProps, 'most' | 'style'>): ReactNode => (
  <StickerBoard
    {...board}
    onPickSend={board.onPickDelete ? undefined : onPickSend}
    style={{ height: ke.SYS.isIOS ? 400 : 325 }}
  />
);
