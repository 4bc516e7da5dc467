import { once } from 'node:events';
import { open, rename, rm } from 'node:fs/promises';
import { join } from 'node:path';
import { Worker } from 'node:worker_threads';

type Failure = { message: string; code?: string } | undefined;

/**
 * Secures the database of a community while the server writes into it, over a connection in a thread of its own, so that
 * nobody waits for the disk. This goes through SQLite too: once a process has closed a file of a database by itself, the
 * system forgets its locks, and the next program that looks into the database deletes its log.
 */
export class Attendant {
  private thread?: Worker;
  private latest: Promise<unknown> = Promise.resolve();

  constructor(private readonly path: string) {}

  private start(): Worker {
    // What the server itself was started with, such as a compiler, isn't needed there.
    const thread = new Worker(join(import.meta.dirname, 'attendantThread.js'), { workerData: this.path, execArgv: [] });
    // The next query gets a new one.
    thread.once('error', () => delete this.thread);
    return thread;
  }
  /** One query after the other. */
  private run(query: string, ...values: readonly string[]): Promise<void> {
    const isOver = this.latest.then(async () => {
      this.thread ??= this.start();
      const { thread } = this;
      // The process may end, but not meanwhile.
      thread.ref();
      thread.postMessage([query, ...values]);
      const [failure] = (await once(thread, 'message').finally(() => thread.unref())) as [Failure];
      if (failure) throw Object.assign(new Error(failure.message), failure);
    });
    this.latest = isOver.catch(() => {});
    return isOver;
  }

  /** After this not even a power cut loses what was written, unless another program has been reading all the time. */
  async sync(): Promise<void> {
    await this.run('PRAGMA wal_checkpoint(PASSIVE)').catch((error) => {
      // By then the log is safe; only the file has no room for it yet.
      if (error.code !== 'SQLITE_FULL') throw error;
    });
  }
  /** Copies everything as it is at this moment, while the server goes on writing. */
  async copyTo(path: string): Promise<void> {
    const unfinished = `${path}.unfinished`;
    await rm(unfinished, { force: true });
    try {
      await this.run('VACUUM INTO ?', unfinished);
      const copy = await open(unfinished, 'r+');
      await copy.sync().finally(() => copy.close());
      await rename(unfinished, path);
    } finally {
      await rm(unfinished, { force: true });
    }
  }

  /** Once everything has run. */
  async close(): Promise<void> {
    await this.latest;
    if (!this.thread) return;
    this.thread.ref();
    const isOver = once(this.thread, 'exit');
    this.thread.postMessage(undefined);
    await isOver;
  }
}
