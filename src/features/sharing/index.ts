import { G } from '../../framework';
import { widget } from '../../ui';

export { FriendsDrawer as CShareDrawer } from './FriendsDrawer';

const SharePanel = widget(() => import('./SharePanel'), 'SharePanel');

/** Posts, rooms and games are handed on in the same panel. */
export function install(): void {
  for (const name of ['shareType', 'shareVoiceRoom']) G.registerModal(name, { Comp: SharePanel, hide: 'close' });
}
