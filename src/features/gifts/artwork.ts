import { screen } from '../../framework/rx';
import { du, fiveDigits, giftPicture } from '../../ui';
import { type GiftSummary, givenId, isFrame } from './summary';

const ANIMATED = 2;
const OWN_SIZE = 0;
const USUAL_SHAPE = 375 / 667;

export const isAnimated = ({ iconType }: GiftSummary): boolean => iconType === ANIMATED;

/** The path of its picture or animation; grids use a small one. */
export function artworkOf(gift: GiftSummary, kind: 'png' | 'pag' | 'small'): string {
  const id = givenId(gift);
  if (kind === 'small') return `dy/animation/gift/pagsmall/${fiveDigits(id)}.pag`;
  const picture = giftPicture(id, isFrame(gift));
  return kind === 'png' ? picture : picture.replace(/png$/, kind);
}

/** The size of its animation in design units: the width of the screen, or the size in its record. */
export function frameOf({ iconScaleS = '', iconDisplayMode }: GiftSummary): { pagWidth: number; pagHeight: number } {
  const [width = 0, height = 0] = iconScaleS.split('/').map(Number);
  if (!width || !height) return { pagWidth: screen.width, pagHeight: screen.width / USUAL_SHAPE };
  if (iconDisplayMode === OWN_SIZE) return { pagWidth: width, pagHeight: height };
  return { pagWidth: screen.width, pagHeight: (screen.width * height) / width };
}
export function sizeOf(gift: GiftSummary): { width: number; height: number } {
  const { pagWidth, pagHeight } = frameOf(gift);
  const isDesigned = gift.iconDisplayMode === OWN_SIZE && !!gift.iconScaleS;
  return isDesigned ? { width: du(pagWidth), height: du(pagHeight) } : { width: pagWidth, height: pagHeight };
}
