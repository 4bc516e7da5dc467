/** Whether a player pauses while another app or tab is in front: in browsers sounds go on. */
export const pausesAway = (isFilm: boolean): boolean => isFilm;
