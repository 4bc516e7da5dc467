import type { ReactNode } from 'react';
import { SCENE } from '../../../data/config/scenes';
import { G } from '../../../framework';
import { Button, transformSize as du, GivesWay, getBottomSpace } from '../../../ui';

function publish(): void {
  if (!G.CheckRealNameAuthentication(SCENE.speak, '个人主页发布动态') || !G.mayWritePost()) return;
  G.moduleMgr.push('Publish', { param: { type: 'image' } });
}

/** Writes something new, from the own page. */
export const PublishButton = (): ReactNode => (
  <GivesWay style={PLACE}>
    <Button title={G.LANG.homepage_post} look="answer" style={BUTTON} onPress={publish} />
  </GivesWay>
);
const PLACE = {
  position: 'absolute',
  left: 0,
  right: 0,
  bottom: du(48) + getBottomSpace(),
  alignItems: 'center',
} as const;
const BUTTON = { width: du(360), height: du(92), boxShadow: '0 6px 18px rgba(127,118,226,0.35)' };
