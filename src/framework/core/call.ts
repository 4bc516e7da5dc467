/** A function of any signature. */
export type AnyHandler = (...args: never[]) => unknown;

export const call = (handler: AnyHandler | undefined, args: readonly unknown[] = []): unknown =>
  handler && Reflect.apply(handler, undefined, args);
