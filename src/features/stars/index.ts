import { G } from '../../framework';
import { widget } from '../../ui';

export { CDanmu, CStarDanmu } from './Drift';
export { CDraStarIntroduction, CDraStarTimes } from './dialogs';
export { CStarSound, STAR_SOUND, setStarMusicState } from './sounds';

const sky = () => import('./SkyPage');
export const CStar = widget(sky, 'default');
export const CStarHeader = widget(sky, 'CStarHeader');
export const CStarFooter = widget(sky, 'CStarFooter');
export const CStarFloatMsg = widget(sky, 'CStarFloatMsg');
const lights = () => import('./lights');
export const CStarGuideText = widget(lights, 'CStarGuideText');
export const CStarSceneAnimation = widget(lights, 'CStarSceneAnimation');
export const CStarEmitDlg = widget(() => import('./NewStar'), 'CStarEmitDlg');
export const CStarReceiveDlg = widget(() => import('./ReceivedStar'), 'CStarReceiveDlg');

export function install(): void {
  G.moduleMgr.register('CStar', { load: () => import('./SkyPage'), useShell: true, sample: () => ({}) });
}
