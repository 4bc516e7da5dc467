import { dayOf } from './calendar';

/** Counts how often users have done things that are limited, or free at first, each day. */
export class Daily<Action extends string> {
  private readonly times = new Map<string, number>();
  constructor(private readonly now: () => number) {}

  private key(accountId: number, action: Action): string {
    return `${accountId} ${action} ${dayOf(this.now())}`;
  }
  count(accountId: number, action: Action): number {
    return this.times.get(this.key(accountId, action)) ?? 0;
  }
  add(accountId: number, action: Action): void {
    this.times.set(this.key(accountId, action), this.count(accountId, action) + 1);
  }
}
