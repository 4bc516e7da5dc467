import { vi } from 'vitest';
import type { Host, HostPlugin } from '../../host/contract';
import { type Done, setHost } from '../core';
import { $clientInfo, $userInfo, initConfig, installDriver } from '.';
import type { Options } from './state';

type Answer = unknown | ((data: Options) => unknown);

/** A phone and a publishing server that give a test's prepared answers and record the requests. */
export class Script {
  /** Native requests by name; others fail, as on a phone that doesn't support them. */
  host: Record<string, Answer> = {};
  /** Abilities as "plugin.adapter.api". */
  plugins: Record<string, Answer> = {};
  /** Server interfaces by name; others succeed with an empty answer. */
  server: Record<string, Answer> = {};
  readonly asked: [name: string, data: Options][] = [];

  constructor() {
    const answer = async (given: Answer, name: string, data: Options): Promise<unknown> => {
      this.asked.push([name, data]);
      return typeof given === 'function' ? given(data) : given;
    };
    const store = new Map<string, string>();
    setHost({
      launch: { platform: 'ios' },
      deployment: { keys: {} },
      storage: {
        getItem: async (key: string) => store.get(key) ?? null,
        setItem: async (key: string, value: string) => void store.set(key, value),
        removeItem: async (key: string) => void store.delete(key),
      },
      request: async (name: string, data: Options) => {
        if (name in this.host) return answer(this.host[name], name, data);
        this.asked.push([name, data]);
        throw { code: 'not_supported' };
      },
      on: () => () => {},
      plugin: (plugin: string): HostPlugin => ({
        adapters: {},
        has: (_adapter, api) =>
          Object.keys(this.plugins).some((name) => name.startsWith(`${plugin}.`) && name.endsWith(`.${api}`)),
        run: (adapter, api, data) => {
          const name = `${plugin}.${adapter}.${api}`;
          return name in this.plugins ? answer(this.plugins[name], name, data as Options) : Promise.reject({});
        },
      }),
    } as unknown as Host);
    vi.stubGlobal('fetch', async (url: string, { body = '{}' }: { body?: string } = {}) => {
      const [, name = url] = /\/game\/(\w+)/.exec(url) ?? [];
      const reply = await answer(this.server[name] ?? {}, name, JSON.parse(body));
      if (reply === undefined) throw new Error('nothing answers');
      const text = JSON.stringify({ status: 'success', ...(reply as object) });
      return { ok: true, text: async () => text };
    });
    installDriver();
    const roles = ['sdk_api', 'sdk_report', 'log_report', 'customer_ws', 'customer_resource', 'customer_api'];
    initConfig({ isHttps: false, ...Object.fromEntries(roles.map((role) => [`host_${role}`, role])) });
  }

  /** Clears all recorded requests and answers for the next test. */
  reset(answers: Partial<Pick<Script, 'host' | 'plugins' | 'server'>> = {}): void {
    this.asked.length = 0;
    Object.assign(this, { host: {}, plugins: {}, server: {}, ...answers });
  }
  namesAsked(): string[] {
    return this.asked.map(([name]) => name);
  }
  /** The options of the last request of that name. */
  lastOf(name: string): Options | undefined {
    return this.asked.findLast(([asked]) => asked === name)?.[1];
  }
}

/** Logs a user in to the SDK, with these server settings. */
export function logIn(switches: Options = {}): void {
  Object.assign($clientInfo, {
    initialized: true,
    loggedIn: true,
    GAME_URL: 'http://game?ksclid=459',
  });
  Object.assign($userInfo, { accountInfo: { token: 't', open_id: 'o' }, USER_PARAMS: switches });
}

/** Waits for an operation's result; no answer or more than one fails the test. */
export async function outcomeOf(ask: (done: Done) => void): Promise<{ error: unknown; result: unknown }> {
  const answers: { error: unknown; result: unknown }[] = [];
  ask((error, result) => answers.push({ error, result }));
  for (let second = 0; second < 60 && !answers.length; second++) await vi.advanceTimersByTimeAsync(1000);
  const [answer] = answers;
  if (!answer || answers.length > 1) throw new Error(`answered ${answers.length} times`);
  return answer;
}
