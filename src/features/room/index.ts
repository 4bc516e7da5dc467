import { lazy } from 'react';
import { G } from '../../framework';
import { CParty_mgr } from './entry/PartyMgr';
import { ChatMgr } from './messages/ChatMgr';
import { ImInfoCtrl } from './messages/ImInfoCtrl';

export { VoiceManager } from './audio/VoiceManager';
export { createPartyRoom } from './entry/createPartyRoom';
export { leaveRoom } from './entry/leaveRoom';
export { handleToVoiceRoomActivity } from './entry/PartyMgr';
export { CPartyFloatBtn } from './screen/CPartyFloatBtn';
export { CParty_mgr };

export const members = { chatMgr0: ChatMgr, chatMgr1: ChatMgr, imInfoCtrl: ImInfoCtrl };

const APP_TOO_OLD = 2;

export function install(): void {
  G.registerModal('bgmOpen', {
    Comp: lazy(async () => ({ default: (await import('./music/MusicPanel')).MusicPanel })),
  });
  G.moduleMgr.register('VoiceRoom', {
    load: () => import('./screen/VoiceRoom'),
    routeOptions: { gestureEnabled: false },
    useShell: true,
    onBefore: (next) => {
      if (G.VerCompatibilityUtil.checkTxMediaEnable()) return next();
      G.modal.show('appUpdate', { type: APP_TOO_OLD, from: 'goParty' });
      next('error');
    },
  });
  G.moduleMgr.register('PartySearch', { load: () => import('./search/PartySearch') });
  G.moduleMgr.register('PartySetting', {
    load: () => import('./settings/PartySetting'),
    routeOptions: { gestureEnabled: false },
    useShell: true,
    // Which cover is still being looked at.
    onBefore: (next) => G.roomImageAudCtrl.initData(1, () => next()),
    sample: () => ({ isOpenParty: true }),
  });
}
