import type { Offered } from '../application/abilities';
import { refuse } from '../application/refusals';
import type { Foreground } from '../Foreground';

const LOAD_MS = 300;
const FILM_MS = 1000;
const pause = (ms: number) => new Promise((done) => setTimeout(done, ms));

/** Films of advertisers that earn a reward. */
export class Films {
  /** Whether the advertisers have one for this phone. */
  areThere = true;
  /** How the next one ends; after "silent" the user is back, but the app never gets an answer. */
  ending: 'watched' | 'closed' | 'failed' | 'silent' = 'watched';
  /** How many were shown. */
  shown = 0;
  private readonly loaded = new Set<string>();
  constructor(
    private readonly isIOS: boolean,
    private readonly foreground: Foreground,
  ) {}

  get ability(): Offered['reward_video'] {
    return { topon: { load: ({ unitId }) => this.load(unitId), play: ({ unitId }) => this.play(unitId) } };
  }
  private async load(unit: string): Promise<{ state: number }> {
    await pause(LOAD_MS);
    if (this.areThere) this.loaded.add(unit);
    return { state: Number(this.areThere) };
  }
  private async play(unit: string): Promise<{ rewarded: boolean }> {
    const { ending } = this;
    if (!this.loaded.delete(unit) || ending === 'failed') return refuse('film');
    // On an iPhone it is a page of the same app.
    if (!this.isIOS) this.foreground.leave();
    await pause(ending === 'closed' ? FILM_MS / 2 : FILM_MS);
    if (!this.isIOS) this.foreground.comeBack();
    this.shown++;
    if (ending === 'silent') await new Promise(() => {});
    return { rewarded: ending === 'watched' };
  }
}
