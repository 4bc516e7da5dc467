import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { useData } from '../../../framework/rx';
import { du, getStatusBarHeight } from '../../../ui';
import { Tip } from '../../../ui/texts/Tip';

const CIRCLE_GUIDE = 1;
/** The height that the guide needs below the tabs, so that it covers no posts. */
export const GUIDE_ROOM = du(84);
export const isGuideShown = (): boolean => G.dataInfoCtrl.data.circleGuideShow === 1;

/** Hides the guide once the user has seen the circles or left the page. */
export function leaveCircleGuide(): void {
  if (isGuideShown()) G.dataInfoCtrl.saveFrontGuide(CIRCLE_GUIDE);
}

/** Points new users to the circles, whose title has its middle `at` this place. */
export function CircleGuideTip({ at }: { at: number }): ReactNode {
  useData(G.dataInfoCtrl, ['circleGuideShow']);
  G.usePageBlur(leaveCircleGuide);
  if (!isGuideShown()) return null;
  return (
    <Tip text={G.LANG.circle_guide} side="below" pointer={at - GUIDE.left} onClose={leaveCircleGuide} style={GUIDE} />
  );
}

const GUIDE = {
  position: 'absolute',
  left: du(190),
  top: getStatusBarHeight() + du(104),
  maxWidth: du(520),
} as const;
