import type { Picture } from './picture';

/** Browsers load a picture that has failed again by the toolkit's own means. */
export const useRetried = (picture: Picture): Picture => picture;
