/*
 * Passes SQL to a worker and matches its replies to the callers. The databases share one worker,
 * which the first request starts. Each request carries a new id, and its promise waits in a map
 * under that id until the reply settles it.
 */
import type { Database } from '../contract';
import type { SqlReply, SqlRequest, SqlStatement } from './sqliteWorker';

type Waiting = { resolve: (reply: SqlReply) => void; reject: (error: Error) => void };
type Call = { kind: 'run'; statements: readonly SqlStatement[] } | { kind: 'close' };

let worker: Worker | undefined;
let warned = false;
let lastId = 0;
const waiting = new Map<number, Waiting>();

function start(): Worker {
  const started = new Worker(new URL('./sqliteWorker.ts', import.meta.url), { type: 'module' });
  started.onmessage = ({ data }: MessageEvent<SqlReply>) => {
    const call = waiting.get(data.id);
    waiting.delete(data.id);
    if (data.temporary && !warned) {
      warned = true;
      console.warn(
        'Messages are stored for this visit only: this browser keeps no databases, or another page has them.',
      );
    }
    if (data.error) call?.reject(new Error(data.error));
    else call?.resolve(data);
  };
  // Requests still waiting are rejected, so that no caller hangs, and the next request starts a
  // new worker.
  started.onerror = () => {
    worker = undefined;
    for (const call of waiting.values()) call.reject(new Error('The database could not start'));
    waiting.clear();
  };
  return started;
}

function ask(file: string, call: Call): Promise<SqlReply> {
  worker ??= start();
  const id = ++lastId;
  return new Promise((resolve, reject) => {
    waiting.set(id, { resolve, reject });
    worker?.postMessage({ id, file, ...call } satisfies SqlRequest);
  });
}

/**
 * Sends nothing yet: the worker opens the file at the first statement, and again if one follows a
 * close.
 */
export async function openDatabase(file: string): Promise<Database> {
  return {
    execute: async (sql, values) => (await ask(file, { kind: 'run', statements: [{ sql, values }] })).rows ?? [],
    async transaction(statements) {
      // An empty transaction never reaches the worker.
      if (statements.length) await ask(file, { kind: 'run', statements });
    },
    async close() {
      await ask(file, { kind: 'close' });
    },
  };
}
