import { expect, it, vi } from 'vitest';
import { GAME_STATUS } from '../../data/config/rooms';
import { ke } from '../../framework';
import { fillG } from '../../framework/testing';
import { askPlayer } from './askPlayer';

const ME = 1;
const HOST = 2;
const party = { ownerId: HOST, gameTypeStatus: GAME_STATUS.running, seats: [HOST, ME] };

it.each([
  ['players of a running game', party, true],
  ['its spectators', { ...party, seats: [HOST, 3] }, false],
  ['players who wait for the next game', { ...party, gameTypeStatus: GAME_STATUS.idle }, false],
  ['the owner, who loses the game though the party stays open', { ...party, ownerId: ME }, true],
  ['users without a party', undefined, false],
  ['players with another device', undefined, true, party],
])('asks before the game is given up: %s', (_who, room, isAsked, playedElsewhere?: object) => {
  fillG({ accCtrl: { id: ME }, roomDetailMgr: { getCurRoomCtrl: () => room, playedElsewhere } } as never);
  const ask = vi.spyOn(ke.MSG, 'show').mockReturnValue(undefined as never);
  const leave = vi.fn();
  askPlayer(leave);
  expect([ask.mock.calls.length > 0, leave.mock.calls.length > 0]).toEqual([isAsked, !isAsked]);
  ask.mockRestore();
});
