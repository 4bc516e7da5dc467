import { expect, it, vi } from 'vitest';
import { ke } from '../../framework';
import { fillG } from '../../framework/testing';
import { returnToOwnParty } from './ownParty';

it.each([
  ['may open one', 0, ['opens']],
  ['has one already', 1, [7]],
  ['hears why not', 2, []],
])('shows the loading indicator until a user %s', (_case, answer, led) => {
  const went: unknown[] = [];
  const createRoomCheck = vi.fn();
  fillG({ roomDetailMgr: { createRoomCheck }, enterParty: (id) => went.push(id) });
  returnToOwnParty(() => went.push('opens'));
  const isWaiting = () => ke.loading.getCtrl('default')?.isOpen;
  expect(isWaiting()).toBe(true);
  createRoomCheck.mock.calls[0]?.[answer](7);
  expect([isWaiting(), went]).toEqual([false, led]);
});
