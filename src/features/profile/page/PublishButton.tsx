import type { ReactNode } from 'react';
import { SCENE } from '../../../data/config/scenes';
import { G } from '../../../framework';
import { Button, transformSize as du, getBottomSpace } from '../../../ui';

function publish(): void {
  if (!G.CheckRealNameAuthentication(SCENE.speak, '个人主页发布动态') || !G.mayWritePost()) return;
  G.moduleMgr.push('Publish', { param: { type: 'image' } });
}

/** Writes something new, from the own page. */
export const PublishButton = (): ReactNode => (
  <Button title={G.LANG.homepage_post} look="answer" style={BUTTON} onPress={publish} />
);
const BUTTON = {
  position: 'absolute',
  left: du((750 - 360) / 2),
  marginHorizontal: 0,
  bottom: du(60) + getBottomSpace(),
  width: du(360),
  height: du(92),
} as const;
