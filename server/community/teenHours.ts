import { MINUTE_MS } from '../../src/data/durations';
import { Refusal } from '../router';
import { type Day, dayInChina, hourInChina } from './calendar';
import type { World } from './world';

const ALLOWED_MS = 40 * MINUTE_MS;
/** Whoever asks for nothing new for longer is doing something else. */
const PAUSE_MS = 15 * MINUTE_MS;
const [NIGHT_BEGINS, NIGHT_ENDS] = [22, 6];
const USED_UP = 18_000;
const AT_NIGHT = 18_001;

/** Limits the app for teenagers to forty minutes of use a day and to daytime, unless their guardian extends it. */
export class TeenHours {
  /** How long each teenager has used the app on their last day, and when they last read something. */
  private readonly uses = new Map<number, { day: Day; usedMs: number; at: number }>();
  private readonly granted = new Map<number, number>();
  constructor(private readonly world: World) {}

  check(accountId: number): void {
    const now = this.world.now();
    if (now < (this.granted.get(accountId) ?? 0)) return;
    const hour = hourInChina(now);
    if (hour >= NIGHT_BEGINS || hour < NIGHT_ENDS) throw new Refusal(AT_NIGHT);
    const day = dayInChina(now);
    const last = this.uses.get(accountId);
    const { usedMs, at } = last?.day === day ? last : { usedMs: 0, at: now };
    const use = { day, usedMs: usedMs + (now - at > PAUSE_MS ? 0 : now - at), at: now };
    this.uses.set(accountId, use);
    if (use.usedMs > ALLOWED_MS) throw new Refusal(USED_UP);
  }
  /** The guardian has allowed more time. */
  grant(accountId: number): void {
    this.granted.set(accountId, this.world.now() + ALLOWED_MS);
  }
}
