import { expect, it, vi } from 'vitest';
import { CFG_ID } from '../../data/messages';
import { ke } from '../../framework';
import { fillG } from '../../framework/testing';
import { returnToOwnParty } from './ownParty';

const TOO_YOUNG = { code: CFG_ID.c_msgCode.NO_ADULT };
it.each([
  ['may open one', 0, undefined, false, ['opens']],
  ['has one already', 1, 7, false, [7]],
  ['hears why not', 2, TOO_YOUNG, false, []],
  ['who is too young to host looks for a game', 2, TOO_YOUNG, true, ['opens']],
])('shows the loading indicator until a user %s', (_case, answer, given, isForGame, led) => {
  const went: unknown[] = [];
  const createRoomCheck = vi.fn();
  fillG({ roomDetailMgr: { createRoomCheck }, enterParty: (id) => went.push(id) });
  returnToOwnParty(() => went.push('opens'), undefined, isForGame);
  const isWaiting = () => ke.loading.getCtrl('default')?.isOpen;
  expect(isWaiting()).toBe(true);
  createRoomCheck.mock.calls[0]?.[answer](given);
  expect([isWaiting(), went]).toEqual([false, led]);
});
