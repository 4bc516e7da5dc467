import { gameWith } from '../../../data/config/parties';
import { screen } from '../../../framework/rx';
import type { Id } from '../../../model/ids';
import { getBottomSpace } from '../../../ui';

interface Layout {
  /** The distance from the bottom of the screen in design units. */
  bottom: number;
  gameWidth: '80%' | '100%';
}
const LOW_PX = 700;
const WIDE = 0.55;
/** What the pages of the community's own games leave free for the app's buttons. */
const BUTTONS = [60, 162] as const;

/** How the page of a game lies on the screen; undefined for unknown games. */
export function gameStyle(gameId: Id): Layout | undefined {
  const game = gameWith('id', gameId);
  if (!game) return undefined;
  const isCompact = screen.height < LOW_PX || screen.width / screen.height > WIDE;
  const [low, elsewhere] = game.buttons ?? BUTTONS;
  return {
    bottom: (isCompact ? low : elsewhere) + (game.isAboveBar ? getBottomSpace() : 0),
    gameWidth: isCompact && game.isNarrow ? '80%' : '100%',
  };
}
