import type { ReactNode } from 'react';
import { SCENE } from '../../../data/config/scenes';
import { G } from '../../../framework';
import { transformSize as du, GradientPill, getBottomSpace } from '../../../ui';

function publish(): void {
  if (!G.CheckRealNameAuthentication(SCENE.speak, '个人主页发布动态') || !G.mayWritePost()) return;
  G.moduleMgr.push('Publish', { param: { type: 'image' } });
}

/** Writes something new, from the own page. */
export const PublishButton = (): ReactNode => (
  <GradientPill
    title={G.LANG.homepage_post}
    colors={['#8894FF', '#DB8DFF']}
    style={BUTTON}
    titleStyle={{ fontSize: du(34), fontWeight: '500', color: '#FFF' }}
    onPress={publish}
  />
);
const BUTTON = {
  position: 'absolute',
  left: du((750 - 360) / 2),
  marginHorizontal: 0,
  bottom: du(60) + getBottomSpace(),
  width: du(360),
  height: du(92),
} as const;
