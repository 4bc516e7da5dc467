import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { Text, useData, View } from '../../../framework/rx';
import { ButtonShell, du, getStatusBarHeight, Icon, LABELS } from '../../../ui';
import { VIOLET_TEXT } from '../../../ui/colours';
import { row } from '../../../ui/layout';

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
    <View style={GUIDE}>
      <View style={[ARROW, { left: at - GUIDE.left - ARROW.borderWidth }]} />
      <Text style={{ flexShrink: 1, color: '#FFF', fontSize: du(26) }}>{G.LANG.circle_guide}</Text>
      <ButtonShell aria-label={LABELS.close} hitSlop={du(20)} onPress={leaveCircleGuide}>
        <Icon source="common_close" size={du(24)} color="rgba(255,255,255,0.7)" />
      </ButtonShell>
    </View>
  );
}

const GUIDE = {
  position: 'absolute',
  left: du(190),
  top: getStatusBarHeight() + du(104),
  maxWidth: du(520),
  ...row,
  gap: du(20),
  padding: du(20),
  borderRadius: du(20),
  backgroundColor: VIOLET_TEXT,
} as const;
const ARROW = {
  position: 'absolute',
  top: du(-14),
  borderWidth: du(14),
  borderTopWidth: 0,
  borderColor: 'transparent',
  borderBottomColor: VIOLET_TEXT,
} as const;
