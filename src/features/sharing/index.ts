import { widget } from '../../ui';

export { FriendsDrawer as CShareDrawer } from './FriendsDrawer';

const SharePanel = widget(() => import('./SharePanel'), 'SharePanel');

/** Posts, rooms and games are handed on in the same panel. */
export const modals = {
  shareType: { Comp: SharePanel, hide: 'close' },
  shareVoiceRoom: { Comp: SharePanel, hide: 'close' },
} as const;
