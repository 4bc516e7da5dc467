/** The same as in pausesAway.ts. On phones sounds pause as well: they would also talk into a phone call. */
export const pausesAway = (_isFilm: boolean): boolean => true;
