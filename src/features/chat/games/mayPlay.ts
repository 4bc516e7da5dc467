import { G, ke } from '../../../framework';
import type { Id } from '../../../model/ids';
import { showsGames } from '../../../ui/community/showsGames';

const GAME_CLOSED = 4143;
const GAME_MISSING = 4139;

/** Whether a game can be opened now; otherwise the user is told why not. */
export function mayPlay(appId: Id = ''): boolean {
  const hindrance = showsGames() ? !G.gameMap[String(appId)] && GAME_MISSING : GAME_CLOSED;
  if (hindrance) ke.MSG.show(hindrance);
  return !hindrance;
}
