/** A cache of limited size: the least recently used entries are removed. */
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
