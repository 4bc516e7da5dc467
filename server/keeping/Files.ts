import { mkdirSync, readdirSync, readFileSync, rmSync } from 'node:fs';
import { writeFile } from 'node:fs/promises';
import { basename, join } from 'node:path';
import type { Contents } from '../community/uploads';
import { report } from '../failures';
import { NOTHING_STORED, Refusal } from '../router';

/** Pictures, voices and films on the disk, each under the last part of its path, which is unique. */
export class Files implements Contents {
  constructor(private readonly folder: string) {
    mkdirSync(folder, { recursive: true, mode: 0o700 });
  }
  private placeOf(path: string): string {
    return join(this.folder, basename(path));
  }

  read(path: string): Buffer | undefined {
    try {
      return readFileSync(this.placeOf(path));
    } catch {
      // One lost picture must not cost the community.
      return undefined;
    }
  }
  async write(path: string, data: Buffer): Promise<void> {
    try {
      await writeFile(this.placeOf(path), data, { mode: 0o600, flush: true });
    } catch (error) {
      this.delete(path);
      report('Storing a file', error);
      throw new Refusal(NOTHING_STORED);
    }
  }
  delete(path: string): void {
    rmSync(this.placeOf(path), { force: true });
  }

  /** Deletes what was written just before the server was killed, so that no upload names it. */
  tidy(paths: Iterable<string>): void {
    const named = new Set([...paths].map((path) => basename(path)));
    for (const file of readdirSync(this.folder, { withFileTypes: true })) {
      if (file.isFile() && !named.has(file.name)) this.delete(file.name);
    }
  }
}
