import { G } from '../../framework';

/** Whether another app or tab is in front, so that a player has to pause: in browsers sounds go on. */
export function useIsAway(isFilm: boolean): boolean {
  const isFront = G.useAppFront();
  return isFilm && !isFront;
}
