import { du } from '../../../ui';

/**
 * The props of the party's chat, upside down, whose lines fade out where they go on. At the top, a fade shorter than a
 * line would seem to cut it.
 */
export function fadingEnds(isMoreAbove: boolean, isMoreBelow: boolean): object {
  if (!isMoreAbove && !isMoreBelow) return {};
  const top = isMoreAbove ? `black calc(100% - ${du(84)}px), transparent calc(100% - ${du(20)}px)` : 'black';
  const bottom = isMoreBelow ? `transparent, black ${du(20)}px` : 'black';
  return { style: { maskImage: `linear-gradient(${bottom}, ${top})` } };
}
