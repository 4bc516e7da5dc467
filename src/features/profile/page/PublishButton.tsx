import type { ReactNode } from 'react';
import { SCENE } from '../../../data/config/scenes';
import { G } from '../../../framework';
import { Button, FOOT_BUTTON, HidesOnScroll, PageFoot } from '../../../ui';

function publish(): void {
  if (!G.CheckRealNameAuthentication(SCENE.speak, '个人主页发布动态') || !G.mayWritePost()) return;
  G.moduleMgr.push('Publish', { param: { type: 'image' } });
}

/** Writes a new post from the user's own profile. */
export const PublishButton = (): ReactNode => (
  <HidesOnScroll>
    <PageFoot>
      <Button title={G.LANG.homepage_post} look="answer" style={WIDE} onPress={publish} />
    </PageFoot>
  </HidesOnScroll>
);
const WIDE = [FOOT_BUTTON, { flex: 1 }];
