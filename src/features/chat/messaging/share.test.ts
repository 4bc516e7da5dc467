import { expect, it, vi } from 'vitest';
import { ke } from '../../../framework';
import { fillG } from '../../../framework/testing';
import { sendShare } from './share';

vi.mock('../conversations/ChatListMgr', () => ({ listConversation() {} }));

it('sends what is shared again after a lost answer as the same message', async () => {
  vi.spyOn(ke.MSG, 'show').mockReturnValue({ close() {} });
  const ids: (string | undefined)[] = [];
  let count = 0;
  const room = {
    isInRoom: true,
    mgr: { $genMsgId: () => `id ${++count}` },
    send(_payload: object, done: (error?: unknown) => void, _context: unknown, id?: string) {
      ids.push(id);
      done(ids.length === 1 ? ke.IM.IM_ERROR.timeout : null);
    },
  };
  fillG({
    accCtrl: { data: { id: 1, uid: 'u1' } },
    APIClient: { getUsersInfo: async () => [{ accountId: 2 }], getShieldInfo: async () => ({}) },
    imMgr: { gocCtrl: () => room },
    LANG: {},
  } as never);
  const share = () => sendShare({ messageType: 'SHARE_POST', messageContent: '{"id":7}' }, 'u2', '');
  expect([await share(), await share(), await share()]).toEqual([false, true, true]);
  expect(ids).toEqual(['id 1', 'id 1', 'id 2']);
});
