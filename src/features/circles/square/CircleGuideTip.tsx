import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { useData, View } from '../../../framework/rx';
import { isSame } from '../../../model/ids';
import { du, getStatusBarHeight } from '../../../ui';
import { Tip } from '../../../ui/texts/Tip';

const CIRCLE_GUIDE = 1;
const GUIDE_HEIGHT = du(84);
const isGuideShown = (): boolean => isSame(G.dataInfoCtrl.data.circleGuideShow, 1);
/** The height that the guide covers below the tabs. */
export function useGuideRoom(): number {
  useData(G.dataInfoCtrl, ['circleGuideShow']);
  return isGuideShown() ? GUIDE_HEIGHT : 0;
}
/** Keeps the top of a feed clear of the guide, and scrolls away with it. */
export const GuideRoom = (): ReactNode => <View style={{ height: useGuideRoom() }} />;

/** Hides the guide once the user has seen the circles or left the page. */
export function leaveCircleGuide(): void {
  if (isGuideShown()) G.dataInfoCtrl.saveFrontGuide(CIRCLE_GUIDE);
}

/** Points new users to the circles, whose title has its middle `at` this place. */
export function CircleGuideTip({ at }: { at: number }): ReactNode {
  const isShown = !!useGuideRoom();
  G.usePageBlur(leaveCircleGuide);
  if (!isShown) return null;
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
