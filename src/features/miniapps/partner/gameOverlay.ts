import { Keyboard } from 'react-native';
import { PARTNER_GAME } from '../../../data/config/partnerGame';
import { G, ke } from '../../../framework';
import { onBackPress } from '../../../framework/rx';
import { showNavigationBar } from '../../../ui/device/systemBars';

/** "behind": covered by a page that was opened above the game; "floating": minimised to a ball. */
type Place = 'closed' | 'shown' | 'behind' | 'floating';

interface Visit {
  appId?: number | string;
  from?: string;
}
interface OverlayState {
  place: Place;
  appId: string;
  /** The calling page, for the statistics. */
  from?: string;
}

const STAR_CARD_MS = 500;

function leavePage(): boolean {
  const isAbove = G.moduleMgr.openScreens().length > 1;
  if (isAbove) G.moduleMgr.goBack();
  return isAbove;
}

/** The state of the partner game, which is above all screens and keeps running while some of them are open. */
class GameOverlay extends ke.Emitter<OverlayState> {
  /** The screen above which the game was opened. */
  private ground?: string;
  private releaseBack?: () => void;

  override ctor_b(): void {
    super.ctor_b();
    this.setData({ place: 'closed', appId: PARTNER_GAME });
  }

  get isInFront(): boolean {
    return this.data.place === 'shown';
  }

  /** Subscribes to events about the game and its screens. */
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
      // A running game returns at once, even while offline.
      this.show();
      G.maMgr.receiveList(game, undefined, ke.quietly);
    }
    ke.setTimeout(() => ke.send('ON_STARCARD_CLOSE'), STAR_CARD_MS);
  }

  /** Closes the screens that were opened since the game started, and shows the game. */
  private show(): void {
    const wasFloating = this.data.place === 'floating';
    // The page below stays in front of the navigation, so that nothing else stops its field or its film.
    Keyboard.dismiss();
    ke.send('VIDEO_STATUS_CHANGE', { play: false });
    this.move('shown');
    G.moduleMgr.backTo(this.ground);
    this.ground ??= G.moduleMgr.openScreens().at(-1);
    if (wasFloating) showNavigationBar(false);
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
    if (place === 'closed') {
      this.ground = undefined;
      // What comes after the game may open at once, before its view is gone.
      G.isMiniAppOpen = 0;
    }
    G.isMiniAppFloating = place === 'floating' ? 1 : 0;
    this.setData({ place });
    this.passBackKey(place === 'behind' || place === 'floating');
  }
  /** The page that covers the game gets the back key, even if panels are still open in the game. */
  private passBackKey(isCovered: boolean): void {
    if (isCovered) this.releaseBack ??= onBackPress(leavePage);
    else {
      this.releaseBack?.();
      this.releaseBack = undefined;
    }
  }
}

export const gameOverlay = new GameOverlay();
