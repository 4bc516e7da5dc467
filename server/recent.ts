/** What was last asked for. Older things make room, so that a server that runs for weeks doesn't fill up. */
export class Recent<Key, Value> {
  private readonly all = new Map<Key, Value>();
  constructor(private readonly most: number) {}

  get(key: Key): Value | undefined {
    const value = this.all.get(key);
    if (value !== undefined) this.set(key, value);
    return value;
  }
  set(key: Key, value: Value): void {
    this.all.delete(key);
    this.all.set(key, value);
    const [oldest] = this.all.keys();
    if (this.all.size > this.most && oldest !== undefined) this.all.delete(oldest);
  }
  delete(key: Key): void {
    this.all.delete(key);
  }
}
