/** What an adapter of an ability can do, by name. */
export type Apis = Readonly<Record<string, (data: never) => unknown>>;

type Answer = unknown | ((data: unknown) => unknown);

/**
 * What tests, and developers in the page's console, can do to this phone: `device.answers['login.wx.login'] = {...}`
 * gives it a login provider, `device.emit('callRn', {...})` a push notice.
 */
export interface Device {
  /** What was asked of the phone last, by name only: the data may hold secrets. */
  readonly asked: string[];
  /** Answers in place of the browser's own: a native request by name, an ability as "plugin.adapter.api". */
  readonly answers: Record<string, Answer>;
  emit(event: string, payload?: unknown): void;
}

declare global {
  var device: Device | undefined;
}

const KEPT = 200;

export class ScriptedDevice implements Device {
  readonly asked: string[] = [];
  readonly answers: Record<string, Answer> = {};
  private readonly listeners = new Map<string, Set<(payload: unknown) => void>>();

  on(event: string, listener: (payload: unknown) => void): () => void {
    const own = this.listeners.get(event) ?? new Set();
    this.listeners.set(event, own.add(listener));
    return () => own.delete(listener);
  }
  emit(event: string, payload?: unknown): void {
    for (const listener of [...(this.listeners.get(event) ?? [])]) listener(payload);
  }

  /** Answers from the script, else in the phone's own way; nothing at all is an ability that it lacks. */
  async answer<Data>(name: string, data: unknown, own?: (data: Data) => unknown): Promise<unknown> {
    this.asked.push(name);
    if (this.asked.length > KEPT) this.asked.shift();
    const scripted = this.answers[name];
    if (scripted !== undefined) return typeof scripted === 'function' ? scripted(data) : scripted;
    if (!own) throw { code: 'not_supported', msg: name };
    return own(data as Data);
  }
}
