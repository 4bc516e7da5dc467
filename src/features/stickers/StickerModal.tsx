import type { ReactNode } from 'react';
import { ke } from '../../framework';
import { getBottomSpace, StickerBoard, type StickerBoardProps } from '../../ui';

interface StickerModalProps extends Omit<StickerBoardProps, 'most'> {
  /** 0 uses the default height of a keyboard. */
  height?: number;
  isNoSend?: boolean;
  isNoDeleteOrSend?: boolean;
  isOnlySmallSticker?: boolean;
  /** Also offers animated pictures. */
  isGetSMGif?: boolean;
}

const CATEGORIES = { small: 1, own: 4 };

function usualHeight(): number {
  if (!ke.SYS.isIOS) return 340;
  return getBottomSpace() ? 360 : 258;
}

/** The sticker panel in place of the keyboard. */
export function StickerModal({
  height,
  isNoSend,
  isNoDeleteOrSend,
  isOnlySmallSticker,
  isGetSMGif,
  onPickDelete,
  onPickSend,
  style,
  ...board
}: StickerModalProps): ReactNode {
  const most = isOnlySmallSticker ? CATEGORIES.small : isGetSMGif ? undefined : CATEGORIES.own;
  return (
    <StickerBoard
      {...board}
      most={most}
      onPickDelete={isNoDeleteOrSend ? undefined : onPickDelete}
      onPickSend={isNoDeleteOrSend || isNoSend ? undefined : onPickSend}
      style={[{ height: height === 0 ? usualHeight() : height }, style]}
    />
  );
}
