/** Who follows whom. */
export class Follows {
  private readonly followed = new Map<number, Set<number>>();
  /** In the order in which they have followed. */
  private readonly fans = new Map<number, Set<number>>();

  set(from: number, to: number, isFollowing: boolean): void {
    const all = this.followed.get(from) ?? new Set();
    if (isFollowing && from !== to) all.add(to);
    else all.delete(to);
    this.followed.set(from, all);
    const fans = this.fans.get(to) ?? new Set();
    if (all.has(to)) fans.add(from);
    else fans.delete(from);
    this.fans.set(to, fans);
  }
  has(from: number, to: number): boolean {
    return this.followed.get(from)?.has(to) ?? false;
  }
  /** 1 if the first follows the second, 2 the other way round, 3 both. */
  relation(from: number, to: number): number {
    return Number(this.has(from, to)) + 2 * Number(this.has(to, from));
  }
  /** The latest first. */
  of(from: number): number[] {
    return [...(this.followed.get(from) ?? [])].reverse();
  }
  /** The latest first; those from before their order was kept are last. That order may also name some who left then. */
  fansOf(to: number): number[] {
    const latest = [...(this.fans.get(to) ?? [])].filter((from) => this.has(from, to)).reverse();
    const all = [...this.followed].filter(([, followed]) => followed.has(to)).map(([from]) => from);
    return [...new Set([...latest, ...all])];
  }
  /** Users who follow each other are friends. */
  friendsOf(id: number): number[] {
    return this.of(id).filter((other) => this.has(other, id));
  }
}
