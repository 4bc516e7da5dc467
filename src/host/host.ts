import { createFiles } from './browser/files';
import { deployment, launchProperties } from './browser/launch';
import { createPlugins } from './browser/plugins';
import { createRequests } from './browser/requests';
import { openDatabase } from './browser/sqlite';
import { createStorage } from './browser/storage';
import type { Host } from './contract';
import { openSocket } from './socket';

type Listener = (payload: unknown) => void;

/** The browser as a phone. */
export function createHost(): Host {
  const listeners = new Map<string, Set<Listener>>();
  const emit = (event: string, payload: unknown) => {
    for (const listener of listeners.get(event) ?? []) listener(payload);
  };
  const launch = launchProperties();
  const storage = createStorage();
  const plugins = createPlugins(storage, emit);
  const requests = createRequests(launch);
  return {
    launch,
    deployment: deployment(),
    storage,
    files: createFiles(),
    async request(name, data = {}) {
      const run = requests[name];
      if (!run) throw { code: 'not_supported', msg: name };
      return run(data as never);
    },
    on(event, listener) {
      const own = listeners.get(event) ?? new Set();
      listeners.set(event, own.add(listener));
      return () => own.delete(listener);
    },
    plugin: (name) => plugins[name],
    openDatabase,
    openSocket,
  };
}
