import type { Runtime } from './Runtime';

/** A value on its way between runtimes: makes it in the one where it arrives. */
export type Copy<Value = unknown> = (to: Runtime) => Value;
/** What the app holds of a copy. */
const refs = new WeakMap<object, Copy>();

export function refTo(runtime: Runtime, copy: Copy): object {
  const ref = Object.assign(new runtime.own.Object(), { __serializableRef: true });
  refs.set(ref, copy);
  return ref;
}
export function copyOf<Value>(ref: object): Copy<Value> {
  const copy = refs.get(ref);
  if (!copy) throw new Error(`Not prepared for another runtime: ${String(ref)}`);
  return copy as Copy<Value>;
}

/** Made once in each runtime, so that it stays the same thing there. */
function once(copy: Copy): Copy {
  const made = new Map<Runtime, unknown>();
  return (to) => {
    if (!made.has(to)) made.set(to, copy(to));
    return made.get(to);
  };
}
const ofObject = (parts: Record<string, object>): Copy => {
  const copies = Object.entries(parts).map(([name, ref]) => [name, copyOf(ref)] as const);
  return (to) => Object.assign(new to.own.Object(), Object.fromEntries(copies.map(([name, copy]) => [name, copy(to)])));
};
const ofList = (refs: Iterable<object>): ((to: Runtime) => unknown[]) => {
  const copies = Array.from(refs, (ref) => copyOf(ref));
  return (to) => to.own.Array.from(copies, (copy) => copy(to));
};

/** The part of the native module that prepares values for other runtimes, as one of these calls it. */
export function createCopying(runtime: Runtime) {
  const plain = (value?: unknown) => refTo(runtime, () => value);
  const kept = (copy: Copy, isKept: boolean) => refTo(runtime, isKept ? once(copy) : copy);
  const unpacked = (parts: Record<string, object>) => {
    const copy = ofObject(parts);
    return refTo(
      runtime,
      once((to) => to.global.__valueUnpacker(copy(to))),
    );
  };
  return {
    createSerializableUndefined: () => plain(),
    createSerializableNull: () => plain(null),
    createSerializableBoolean: plain,
    createSerializableNumber: plain,
    createSerializableBigInt: plain,
    createSerializableString: plain,
    createSerializableHostObject: plain,
    createSerializableObject: (parts: Record<string, object>, isKept: boolean) => kept(ofObject(parts), isKept),
    createSerializableArray: (parts: Iterable<object>, isKept: boolean) => kept(ofList(parts), isKept),
    createSerializableMap: (keys: Iterable<object>, values: Iterable<object>) => {
      const [names, things] = [ofList(keys), ofList(values)];
      return refTo(runtime, (to) => {
        const all = things(to);
        return new to.own.Map(names(to).map((name, index) => [name, all[index]]));
      });
    },
    createSerializableSet: (values: Iterable<object>) => {
      const things = ofList(values);
      return refTo(runtime, (to) => new to.own.Set(things(to)));
    },
    createSerializableRegExp: (pattern: string, flags: string) =>
      refTo(runtime, (to) => new to.own.RegExp(pattern, flags)),
    createSerializableInitializer: unpacked,
    createSerializableWorklet: unpacked,
    /** Other runtimes can only pass it on. */
    createSerializableNonWorkletFunction: (run: (...given: unknown[]) => unknown) => {
      const copy: Copy = (to) => {
        if (to === runtime) return run;
        const remote = to.global.__remoteFunctionUnpacker(run.name);
        refs.set(remote, copy);
        return remote;
      };
      return refTo(runtime, copy);
    },
  };
}
