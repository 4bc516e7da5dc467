import { MINUTE_MS } from '../../src/data/durations';
import { Refusal } from '../router';
import type { World } from './world';

const ALLOWED_MS = 40 * MINUTE_MS;
const [NIGHT_BEGINS, NIGHT_ENDS] = [22, 6];
const USED_UP = 18_000;
const AT_NIGHT = 18_001;

/** Limits the app for teenagers to forty minutes a day and to daytime, unless their guardian extends it. */
export class TeenHours {
  /** Until when each teenager may use the app, and the day for which that holds. */
  private readonly stays = new Map<number, { day: string; until: number }>();
  private readonly granted = new Map<number, number>();
  constructor(private readonly world: World) {}

  check(accountId: number): void {
    const now = this.world.now();
    if (now < (this.granted.get(accountId) ?? 0)) return;
    const date = new Date(now);
    if (date.getHours() >= NIGHT_BEGINS || date.getHours() < NIGHT_ENDS) throw new Refusal(AT_NIGHT);
    const day = date.toDateString();
    const stay = this.stays.get(accountId);
    if (stay?.day !== day) this.stays.set(accountId, { day, until: now + ALLOWED_MS });
    else if (now > stay.until) throw new Refusal(USED_UP);
  }
  /** The guardian has allowed more time. */
  grant(accountId: number): void {
    this.granted.set(accountId, this.world.now() + ALLOWED_MS);
  }
}
