import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';
import type { Id } from '../../../model/ids';
import { showsGames } from '../../../ui/community/showsGames';

const { GAME_CLOSE, GAME_SWITCH_CLOSURE } = CFG_ID.c_msgCode;

/** Whether a game can be opened now; otherwise the user is told why not. */
export function mayPlay(appId: Id = ''): boolean {
  const reason = showsGames() ? !G.gameMap[String(appId)] && GAME_SWITCH_CLOSURE : GAME_CLOSE;
  if (reason) ke.MSG.show(reason);
  return !reason;
}
