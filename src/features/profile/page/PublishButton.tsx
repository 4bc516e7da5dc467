import type { ReactNode } from 'react';
import { SCENE } from '../../../data/config/scenes';
import { G } from '../../../framework';
import { Button, du, FOOT_BUTTON, getBottomSpace, HidesOnScroll } from '../../../ui';

function publish(): void {
  if (!G.CheckRealNameAuthentication(SCENE.speak, '个人主页发布动态') || !G.mayWritePost()) return;
  G.moduleMgr.push('Publish', { param: { type: 'image' } });
}

/** Writes a new post from the user's own profile. */
export const PublishButton = (): ReactNode => (
  <HidesOnScroll>
    <Button title={G.LANG.homepage_post} look="answer" style={FLOATING} onPress={publish} />
  </HidesOnScroll>
);
const FLOATING = {
  ...FOOT_BUTTON,
  alignSelf: 'center',
  width: du(400),
  marginBottom: du(36) + getBottomSpace(),
  boxShadow: '0 6px 18px rgba(80,50,180,0.35)',
} as const;
