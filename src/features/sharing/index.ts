import { widget } from '../../ui';

export * from './published';

const SharePanel = widget(() => import('./SharePanel'), 'SharePanel');

/** The share panel for posts, rooms and games. */
export const modals = {
  shareType: { Comp: SharePanel, hide: 'close' },
  shareVoiceRoom: { Comp: SharePanel, hide: 'close' },
} as const;
