import { expect, it, vi } from 'vitest';
import { ke } from '../../../framework';
import { fillG } from '../../../framework/testing';
import { comeToFront, goToBack } from './appState';

it('stays connected behind the photo picker, but not for good where the picker has never answered', () => {
  const close = vi.fn();
  const bizInfoCtrl = new ke.Emitter();
  fillG({
    bizInfoCtrl,
    imMgr: { ws: { connected: true, close } },
    NetInfoUtil: { isConnected: () => false },
    accCtrl: { token: 't', data: {}, syscUserInfo: () => {} },
    packageMgr: { pullNewItems: () => {} },
    dataInfoCtrl: { getNicknameRemark: () => {} },
    userMatchPlayCtrl: { pullMatchCount: () => {} },
    orderInfoCtrl: { wsReLineSendItem: () => {} },
    APIClient: { checkRNVersion: async () => ({}) },
  } as never);
  bizInfoCtrl.setData({ onChatSlectPhotoOrVideo: 1 });
  goToBack();
  expect(close).not.toHaveBeenCalled();
  comeToFront();
  goToBack();
  expect(close).toHaveBeenCalledOnce();
});
