import { G } from '../../framework';

/** The same as in useIsAway.ts. On phones sounds pause as well: they would also talk into a phone call. */
export const useIsAway = (_isFilm: boolean): boolean => !G.useAppFront();
