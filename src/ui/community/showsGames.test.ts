import { expect, it } from 'vitest';
import { fillG } from '../../framework/testing';
import { isInGame } from './showsGames';

it.each([
  ['in a room of the game', { status: 2 }, 0, true],
  ['in a room that nobody else may enter', { status: 2, tmpId: '3' }, 0, false],
  ['between two rounds', { status: 1 }, 0, false],
  ['while the game is closed', { status: 2 }, 1, false],
])('tells whether a player is shown %s', (_where, game, disableGame_YYWZ, isShown) => {
  fillG({ accCtrl: { data: {} }, dataInfoCtrl: { data: { commonSwitch: { disableGame_YYWZ } } } } as never);
  expect(isInGame(game)).toBe(isShown);
});
