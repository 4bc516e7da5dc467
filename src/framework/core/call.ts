/** A function whose arguments are its caller's business. */
export type AnyHandler = (...args: never[]) => unknown;

export const call = (handler: AnyHandler | undefined, args: readonly unknown[] = []): unknown =>
  handler && Reflect.apply(handler, undefined, args);
