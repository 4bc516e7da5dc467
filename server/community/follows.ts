/** Who follows whom. */
export class Follows {
  private readonly followed = new Map<number, Set<number>>();

  set(from: number, to: number, isFollowing: boolean): void {
    const all = this.followed.get(from) ?? new Set();
    if (isFollowing && from !== to) all.add(to);
    else all.delete(to);
    this.followed.set(from, all);
  }
  has(from: number, to: number): boolean {
    return this.followed.get(from)?.has(to) ?? false;
  }
  /** 1 if the first follows the second, 2 the other way round, 3 both. */
  relation(from: number, to: number): number {
    return Number(this.has(from, to)) + 2 * Number(this.has(to, from));
  }
  of(from: number): number[] {
    return [...(this.followed.get(from) ?? [])];
  }
  /** In the order in which they first followed anybody. */
  fansOf(to: number): number[] {
    return [...this.followed].filter(([, all]) => all.has(to)).map(([from]) => from);
  }
  /** Users who follow each other are friends. */
  friendsOf(id: number): number[] {
    return this.of(id).filter((other) => this.has(other, id));
  }
}
