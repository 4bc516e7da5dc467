import { type Context, runInContext } from 'node:vm';

/** What the libraries' own scripts install in each runtime, to make there what has come from another one. */
interface Unpackers {
  __valueUnpacker(packed: unknown): unknown;
  __remoteFunctionUnpacker(name: string): object;
  __synchronizableUnpacker(ref: object): unknown;
  __shareableHostUnpacker(initial: unknown, decorate: unknown): unknown;
  __shareableGuestUnpacker(host: number, ref: object, decorate: unknown): unknown;
  /** Only on the UI thread. */
  __callMicrotasks?(): void;
}

/** A JavaScript runtime of the phone. Whatever comes from elsewhere must be made with its own constructors. */
export interface Runtime {
  readonly global: Unpackers & Record<string, unknown>;
  readonly own: Pick<typeof globalThis, 'Object' | 'Array' | 'Map' | 'Set' | 'RegExp'>;
}

export const runtimeIn = (context: Context): Runtime => ({
  global: runInContext('globalThis', context),
  own: runInContext('({ Object, Array, Map, Set, RegExp })', context),
});
