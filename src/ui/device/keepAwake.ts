interface Lock {
  release(): Promise<void>;
}
type Screen = { wakeLock?: { request(type: 'screen'): Promise<Lock> } };

/** Keeps the display on until the returned function is called; does nothing in browsers without support. */
export function keepAwake(): () => void {
  const lock = (navigator as Screen).wakeLock?.request('screen').catch(() => undefined);
  return () => void lock?.then((held) => held?.release());
}
