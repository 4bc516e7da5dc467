import { expect, it, vi } from 'vitest';
import { GAME_STATUS } from '../../../data/config/rooms';
import { ke } from '../../../framework';
import { fillG } from '../../../framework/testing';
import type { RoomDetailCtrl } from '../../../model';
import { runningGame } from '../../../model/rooms/RunningGame';
import { GameHost } from './GameHost';

// Only needed for rendering.
vi.mock('../../../framework/rx', () => ({}));
vi.mock('../../../ui', () => ({}));

const { idle, running } = GAME_STATUS;
const [OWNER, PLAYER, SPECTATOR] = [1, 2, 3];

it.each([
  ['the owner can start the next game after "Play again"', OWNER],
  ['a spectator can join once nobody is playing', SPECTATOR],
])('%s, where the server sends no room', (_case, id) => {
  vi.useFakeTimers();
  const room = Object.assign(new ke.Emitter<{ gameTypeStatus: number }>(), {
    ownerId: OWNER,
    seats: [OWNER, PLAYER],
    sudLoginCode() {},
    getSeatInfoCtr() {},
    startGameNotSendIm: (_status: object, onOk: (reply: object) => void) => onOk({}),
  });
  Object.defineProperty(room, 'gameTypeStatus', { get: () => room.data.gameTypeStatus });
  fillG({
    accCtrl: { id },
    intimacyTaskCtrl: { finishPlayGame() {} },
    roomDetailMgr: { getCurRoomCtrl: () => undefined },
  } as never);
  const host = new GameHost();
  const stop = host.start(room as unknown as RoomDetailCtrl);
  const hear = (API: string, data: object = {}) =>
    runningGame.hear(JSON.stringify({ API, data: JSON.stringify(data) }));
  const look = () => {
    vi.advanceTimersByTime(5000);
    return [room.data.gameTypeStatus, host.data.gameIng];
  };
  const players = [OWNER, PLAYER].map(String);
  hear('on_game_started');
  for (const userId of players) hear('on_player_in', { userId, data: { isIn: true, seatIndex: 0 } });
  for (const userId of players) hear('on_player_playing', { userId, isPlaying: true });
  expect(look()).toEqual([running, true]);
  for (const userId of players) hear('on_player_playing', { userId, isPlaying: false });
  if (id === OWNER) hear('on_player_click_settle_again');
  expect(look()).toEqual([idle, false]);
  stop();
});
