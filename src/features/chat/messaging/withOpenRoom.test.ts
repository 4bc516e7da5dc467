import { expect, it, vi } from 'vitest';
import { ke } from '../../../framework';
import { fillG } from '../../../framework/testing';
import { writeToRoom } from './withOpenRoom';

vi.mock('../conversations/ChatListMgr', () => ({ listConversation() {} }));

const { disconnected, timeout } = ke.IM.IM_ERROR;

it.each([
  ['has been lost', disconnected],
  ['no longer answers', timeout],
])('sends a greeting again, as the same message, after a connection that %s', async (_what, failure) => {
  fillG({ accCtrl: { data: { id: 1, uid: 'u1' } } } as never);
  const sent: (string | undefined)[] = [];
  const mgr = Object.assign(new ke.Emitter(), { $genMsgId: () => `id ${sent.length}` });
  const room = {
    isInRoom: true,
    mgr,
    send(_payload: object, done: (error?: unknown) => void, _context: unknown, id?: string) {
      sent.push(id);
      done(sent.length === 1 ? failure : null);
    },
  };
  const written = writeToRoom(room as never, { rec: { uid: 'u2', accountId: 2 }, msgValue: 'Hi' });
  await new Promise((done) => setTimeout(done));
  expect(sent).toEqual(['id 0']);
  mgr.emit(ke.IM.IMMgr.ON_LOGIN_READY);
  await written;
  expect(sent).toEqual(['id 0', 'id 0']);
});

it('gives up a greeting that the server never answers, instead of connecting again for ever', async () => {
  fillG({ accCtrl: { data: { id: 1, uid: 'u1' } } } as never);
  const mgr = Object.assign(new ke.Emitter(), { $genMsgId: () => 'id' });
  const send = (_payload: object, done: (error: unknown) => void) => {
    done(timeout);
    setTimeout(() => mgr.emit(ke.IM.IMMgr.ON_LOGIN_READY));
  };
  const room = { isInRoom: true, mgr, send };
  const written = writeToRoom(room as never, { rec: { uid: 'u2', accountId: 2 }, msgValue: 'Hi' });
  await expect(written).rejects.toBe(timeout);
});
