import { G, ke } from '../../framework';

/** Asks the page for one of the stars' sounds; it stays silent while its music is off. */
export const STAR_SOUND = 'STAR_SOUND';
export const starSound = { play: (name: string): void => ke.emitter.emit(STAR_SOUND, name) };

const MUSIC = 'StarMusicState';
export const setStarMusicState = (value: '0' | '1'): void => void G.LocalStorage.setItem(MUSIC, value);
/** On unless the user has turned it off. */
export const hasStarMusic = async (): Promise<boolean> => (await G.LocalStorage.getItem(MUSIC)) !== '0';
