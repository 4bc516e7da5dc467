import { expect, it, vi } from 'vitest';
import { ke } from '../../../framework';
import { fillG } from '../../../framework/testing';
import { ChatListMgr } from '../conversations/ChatListMgr';
import { ListState } from './ListState';

vi.mock('../../../model/debounce', () => ({ debounce: (run: () => void) => Object.assign(run, { cancel() {} }) }));

it('lets no row change its place while a finger touches the list, or while a row is open', () => {
  let ids = ['Ann', 'Ben'];
  const list = Object.assign(new ke.Emitter(), { getRoomIdList: () => ids, isComplete: true });
  fillG({
    chatListMgr: list as never,
    NetInfoUtil: { state: { isConnected: true } },
  });
  const state = new ListState();
  const stop = state.follow(false);
  const afterMessageOf = (name: string) => {
    ids = [name, ...ids.filter((id) => id !== name)];
    list.emit(ChatListMgr.ON_NEWMESSAGE);
    return state.data.ids?.[0];
  };
  expect(afterMessageOf('Ben')).toBe('Ben');
  state.touch(true);
  expect(afterMessageOf('Ann')).toBe('Ben');
  state.openRow.take(() => {});
  state.touch(false);
  expect(afterMessageOf('Cleo')).toBe('Ben');
  state.openRow.close();
  expect(state.data.ids).toEqual(['Cleo', 'Ann', 'Ben']);
  stop();
});
