import { PARTNER_GAME } from '../../../data/config/partnerGame';
import { G, ke } from '../../../framework';
import { giveScreenToGame } from '../../../ui/device/systemBars';

/** Behind a page that was opened above it the game waits; as a ball it stays beside whatever the user looks at. */
type Place = 'closed' | 'shown' | 'behind' | 'floating';

interface Visit {
  appId?: number | string;
  from?: string;
}
interface OverlayState {
  place: Place;
  appId: string;
  /** Where the user came from, for the statistics. */
  from?: string;
}

const STAR_CARD_MS = 500;

/** Where the partner game is; it lies over every screen, and goes on while the user looks at a few of them. */
class GameOverlay extends ke.Emitter<OverlayState> {
  /** The screen over which the game lies. */
  private ground?: string;

  override ctor_b(): void {
    super.ctor_b();
    this.setData({ place: 'closed', appId: PARTNER_GAME });
  }

  get isInFront(): boolean {
    return this.data.place === 'shown';
  }

  /** Follows what the rest of the app says about the game, and its screens. */
  follow(): void {
    ke.hear({
      show_mini_container: ({ show, ...visit }) => {
        if (show) this.enter(visit);
        else this.move('closed');
      },
      mini_mini_container: () => this.data.place !== 'closed' && this.move('floating'),
      hide_mini_container: () => this.isInFront && this.move('behind'),
    });
    G.moduleMgr.on('FRONT_CHANGED', () => this.followScreens());
  }

  private enter({ appId, from = this.data.from }: Visit): void {
    this.setData({ from, ...(appId !== undefined && { appId: String(appId) }) });
    const game = { appId: PARTNER_GAME };
    if (this.data.place === 'closed') {
      ke.waitFor(
        (...answered) => G.maMgr.receiveList(game, ...answered),
        () => this.show(),
      );
    } else {
      // A game that only waits comes back at once, and without a connection, too.
      this.show();
      G.maMgr.receiveList(game, undefined, ke.quietly);
    }
    ke.setTimeout(() => ke.send('ON_STARCARD_CLOSE'), STAR_CARD_MS);
  }

  /** What was opened since the game began is taken back, so that it lies over the screen on which it was opened. */
  private show(): void {
    const wasFloating = this.data.place === 'floating';
    this.move('shown');
    G.moduleMgr.backTo(this.ground);
    this.ground ??= G.moduleMgr.openScreens().at(-1);
    if (wasFloating) giveScreenToGame();
  }

  private followScreens(): void {
    const { place } = this.data;
    if (place === 'closed') return;
    const screens = G.moduleMgr.openScreens();
    const front = screens.at(-1);
    if (!this.ground || !screens.includes(this.ground)) this.ground = front;
    if (place === 'shown' && front !== this.ground) this.move('behind');
    else if (place === 'behind' && front === this.ground) this.move('shown');
  }

  private move(place: Place): void {
    if (place === 'closed') this.ground = undefined;
    G.CMiniApp_Float = place === 'floating' ? 1 : 0;
    this.setData({ place });
  }
}

export const gameOverlay = new GameOverlay();
