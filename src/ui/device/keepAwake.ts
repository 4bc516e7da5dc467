interface Lock {
  release(): Promise<void>;
}
type Screen = { wakeLock?: { request(type: 'screen'): Promise<Lock> } };

/** The display stays on until the returned function is called; a browser that can't do that lets it go dark. */
export function keepAwake(): () => void {
  const lock = (navigator as Screen).wakeLock?.request('screen').catch(() => undefined);
  return () => void lock?.then((held) => held?.release());
}
