import { randomUUID } from 'node:crypto';
import { existsSync, mkdirSync, readdirSync, readFileSync, rmSync } from 'node:fs';
import { writeFile } from 'node:fs/promises';
import { join } from 'node:path';

/** Pictures, voices and videos: each in its own file, since they are large and never change. */
export class Files {
  private readonly names = new WeakMap<Uint8Array, string>();
  private readonly used = new Set<string>();
  private waiting: { path: string; bytes: Uint8Array }[] = [];
  private writing: Promise<void> = Promise.resolve();
  private readonly folder: string;
  constructor(place: string) {
    this.folder = join(place, 'files');
    mkdirSync(this.folder, { recursive: true, mode: 0o700 });
  }

  /** What is new is written with the next `flush`. */
  nameOf(bytes: Uint8Array): string {
    const name = this.names.get(bytes) ?? randomUUID();
    if (!this.names.has(bytes)) this.waiting.push({ path: join(this.folder, name), bytes });
    this.names.set(bytes, name);
    this.used.add(name);
    return name;
  }
  read(name: string): Uint8Array {
    const path = join(this.folder, name);
    // One lost picture must not cost the community.
    const bytes = existsSync(path) ? readFileSync(path) : Buffer.alloc(0);
    this.names.set(bytes, name);
    return bytes;
  }
  /** In the background, as a film takes long. If it fails, the rest is still there for the next time. */
  flush(): Promise<void> {
    this.writing = this.writing.catch(() => {}).then(() => this.writeWaiting());
    return this.writing;
  }
  private async writeWaiting(): Promise<void> {
    for (let next = this.waiting[0]; next; next = this.waiting[0]) {
      await writeFile(next.path, next.bytes, { mode: 0o600, flush: true });
      this.waiting.shift();
    }
  }
  /** Deletes what the community has deleted. */
  tidy(): void {
    for (const name of readdirSync(this.folder)) if (!this.used.has(name)) rmSync(join(this.folder, name));
  }
}
