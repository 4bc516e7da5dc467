import { G } from '../../framework';

const MUSIC = 'StarMusicState';
export const setStarMusicState = (value: '0' | '1'): void => void G.LocalStorage.setItem(MUSIC, value);
/** On by default. */
export const hasStarMusic = async (): Promise<boolean> => (await G.LocalStorage.getItem(MUSIC)) !== '0';
