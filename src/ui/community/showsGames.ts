import type { RecordOf } from '../../data/records';
import { G } from '../../framework';

const CLOSED = 1;
/** From this status on a player is in one of the game's rooms. */
const IN_ROOM = 2;
const HIDDEN_ROOM = 3;

/** Testers always see the partner game, everybody else unless the server has disabled it. */
export const showsGames = (): boolean => {
  const { commonSwitch } = G.dataInfoCtrl.data;
  return !!G.accCtrl.data.whileUser || (!!commonSwitch && commonSwitch.disableGame_YYWZ !== CLOSED);
};

/** Whether others see somebody in the partner game, where they can join them. */
export const isInGame = (game?: Pick<RecordOf<'IGameUserBehaviorVo'>, 'status' | 'tmpId'> | null): boolean =>
  showsGames() && Number(game?.status) >= IN_ROOM && Number(game?.tmpId) !== HIDDEN_ROOM;
