import { Emitter } from './Emitter';
import type { Handler } from './events';

/** The framework bus. */
export const emitter = new Emitter();

export const keOn = (event: string, handler: Handler): void => emitter.on(event, handler);
export const keOff = (event: string, handler?: Handler): void => emitter.off(event, handler);
export const keEmit = (event: string, ...args: unknown[]): void => emitter.emit(event, ...args);

/** The app bus of the screens: apart from the framework bus, because some events go out on both on purpose. */
const appBus = new Emitter();

export function listener(event: string, handler: Handler): { remove(): void } {
  const context = {};
  appBus.on(event, handler, context);
  return { remove: () => appBus.off(event, handler, context) };
}
export const emit = (event: string, value?: unknown): void => appBus.emit(event, value);
