import { DAY_MS } from '../../src/data/durations';

/** Counts how often users have done things that are limited, or free at first, each day. */
export class Daily<Deed extends string> {
  private readonly times = new Map<string, number>();
  constructor(private readonly now: () => number) {}

  private key(accountId: number, deed: Deed): string {
    return `${accountId} ${deed} ${Math.floor(this.now() / DAY_MS)}`;
  }
  count(accountId: number, deed: Deed): number {
    return this.times.get(this.key(accountId, deed)) ?? 0;
  }
  add(accountId: number, deed: Deed): void {
    this.times.set(this.key(accountId, deed), this.count(accountId, deed) + 1);
  }
}
