import { lazy } from 'react';
import { G } from '../../framework';

export { CShareDrawer } from './FriendsDrawer';

const SharePanel = lazy(async () => ({ default: (await import('./SharePanel')).SharePanel }));

/** Posts, rooms and games are handed on in the same panel. */
export function install(): void {
  for (const name of ['shareType', 'shareVoiceRoom']) G.registerModal(name, { Comp: SharePanel, hide: 'close' });
}
