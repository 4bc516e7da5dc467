const LOCK = 'party';
/** Old browsers, and pages without encryption, have none. */
const locks = (): LockManager | undefined => globalThis.navigator?.locks;
let isHere = false;
let release: (() => void) | undefined;

/** Tabs of a browser share what it stores: a lock tells them which one has the party's voices. */
export const tabWithParty = {
  /** Also from another tab. */
  take(): void {
    if (isHere) return;
    isHere = true;
    const hold = () =>
      new Promise<void>((done) => {
        release = done;
        if (!isHere) done();
      });
    locks()
      ?.request(LOCK, { steal: true }, hold)
      .catch(() => {
        isHere = false;
      });
  },
  /** Returns whether it was this one. */
  leave(): boolean {
    const wasHere = isHere;
    isHere = false;
    release?.();
    return wasHere;
  },
  async isOther(): Promise<boolean> {
    const { held } = (await locks()?.query()) ?? {};
    return !isHere && !!held?.some(({ name }) => name === LOCK);
  },
};
