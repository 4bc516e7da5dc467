import { CFG_ID } from '../../../data/messages';
import { ke } from '../../../framework';
import type { Id } from '../../../model/ids';
import { gameMap } from '../../../model/rooms/miniGames';
import { showsGames } from '../../../ui/community/showsGames';

const { GAME_CLOSE, GAME_SWITCH_CLOSURE } = CFG_ID.c_msgCode;

/** Whether a game can be opened now; otherwise the user is told why not. */
export function mayPlay(appId: Id = ''): boolean {
  const reason = showsGames() ? !gameMap[String(appId)] && GAME_SWITCH_CLOSURE : GAME_CLOSE;
  if (reason) ke.MSG.show(reason);
  return !reason;
}
