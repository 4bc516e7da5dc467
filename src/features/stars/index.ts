import { G } from '../../framework';

export { CDanmu } from './Drift';
export { CDraStarIntroduction, CDraStarTimes } from './dialogs';
export { CStarSound, STAR_SOUND, setStarMusicState } from './sounds';

export function install(): void {
  G.moduleMgr.register('CStar', { load: () => import('./SkyPage'), useShell: true, sample: () => ({}) });
}
