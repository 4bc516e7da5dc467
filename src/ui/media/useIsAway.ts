import { G } from '../../framework';
import { pausesAway } from './pausesAway';

/** Whether another app or tab is in front, so that the player has to pause. */
export function useIsAway(isFilm: boolean): boolean {
  const isFront = G.useAppFront();
  return !isFront && pausesAway(isFilm);
}
