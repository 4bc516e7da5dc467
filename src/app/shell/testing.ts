import { LANG } from '../../data/lang';
import { ke } from '../../framework';
import { fillG } from '../../framework/testing';
import type { Host, LaunchProperties } from '../../host/contract';
import { atStart } from '../running';
import * as names from './names';

type Answers = Record<string, unknown>;

export const LAUNCH = {
  deviceId: 'device-1',
  packageName: 'cn.vimbo.app',
  packVersion: 'v1.2.8',
  packageChannelName: 'cn.vimbo.app',
  platform: 'ios',
  isSimulator: '0',
} as LaunchProperties;

/** A simulated phone. */
export class FakePhone {
  readonly stored = new Map<string, string>();
  /** The requests to the native side, in order. */
  readonly asked: [name: string, data: unknown][] = [];
  /** Answers by request name; other requests are rejected, as real hosts do. */
  answers: Answers = {};
  private readonly listeners = new Map<string, (payload: unknown) => void>();

  constructor(launch: Partial<LaunchProperties> = {}, parts: Partial<Host> = {}) {
    const get = async (key: string) => this.stored.get(key) ?? null;
    const set = async (key: string, value: string) => void this.stored.set(key, value);
    const remove = async (key: string) => void this.stored.delete(key);
    const store: Record<string, (data: { key: string; value: string }) => Promise<unknown>> = {
      getItem: async ({ key }) => ({ data: await get(`ability ${key}`) }),
      setItem: ({ key, value }) => set(`ability ${key}`, value),
      removeItem: ({ key }) => remove(`ability ${key}`),
    };
    ke.setHost({
      launch: { ...LAUNCH, ...launch },
      storage: { getItem: get, setItem: set, removeItem: remove, getAllKeys: async () => [...this.stored.keys()] },
      request: async (name, data) => {
        this.asked.push([name, data]);
        if (!(name in this.answers)) throw { code: 'not_supported' };
        return this.answers[name];
      },
      on: (event, listener) => {
        this.listeners.set(event, listener);
        return () => this.listeners.delete(event);
      },
      plugin: (name) =>
        name === 'storage'
          ? { adapters: {}, has: () => true, run: async (_adapter, api, data) => store[api]?.(data as never) }
          : undefined,
      ...parts,
    } as Host);
  }

  emit(event: string, payload: unknown): void {
    this.listeners.get(event)?.(payload);
  }
}

/** Fills `G` with the shell's exports and a test's additions. */
export function fillShell(parts: Parameters<typeof fillG>[0] = {}): void {
  fillG({ ...atStart, ...names, LANG, appInfo: {}, sdkCfg: {}, acInfo: {}, log: ke.LOG.create('G'), ...parts });
}
