import { widget } from '../../ui';
import type { ScreenTable } from '../../ui/screen';

export * from './published';

const sky = () => import('./SkyPage');
export const CStar = widget(sky, 'default');
export const CStarHeader = widget(sky, 'SkyHeader');
export const CStarFooter = widget(sky, 'SkyFooter');
export const CStarFloatMsg = widget(sky, 'LettersButton');
const lights = () => import('./lights');
export const CStarGuideText = widget(lights, 'FloatingWhispers');
export const CStarSceneAnimation = widget(lights, 'FlyingStar');
export const CStarEmitDlg = widget(() => import('./NewStar'), 'NewStar');
export const CStarReceiveDlg = widget(() => import('./ReceivedStar'), 'ReceivedStar');

export const screens = {
  CStar: { load: sky, useShell: true, sample: () => ({}) },
} satisfies ScreenTable;
