/** The operations of one adapter, by name. */
export type Apis = Readonly<Record<string, (data: never) => unknown>>;

type Answer = unknown | ((data: unknown) => unknown);

/**
 * Lets tests, and developers in the browser's console, control this simulated phone: `device.answers['login.wx.login']
 * = {...}` adds a login provider, `device.emit('callRn', {...})` simulates a push notification.
 */
export interface Device {
  /** The latest requests to the phone, by name only, as the data may contain secrets. */
  readonly asked: string[];
  /** Answers that replace the browser's own: a native request by name, an ability as "plugin.adapter.api". */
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

  /** Uses the prepared answer, else the phone's own implementation; without either, the ability is missing. */
  async answer<Data>(name: string, data: unknown, own?: (data: Data) => unknown): Promise<unknown> {
    this.asked.push(name);
    if (this.asked.length > KEPT) this.asked.shift();
    const scripted = this.answers[name];
    if (scripted !== undefined) return typeof scripted === 'function' ? scripted(data) : scripted;
    if (!own) throw { code: 'not_supported', msg: name };
    return own(data as Data);
  }
}
