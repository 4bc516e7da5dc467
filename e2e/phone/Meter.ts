/** What React tells developer tools of a component, as far as it is read here. */
interface Fiber {
  tag: number;
  flags: number;
  child: Fiber | null;
  sibling: Fiber | null;
  alternate: Fiber | null;
}
interface Timers {
  setTimeout(run: Run, ms?: number, ...given: unknown[]): number;
  setInterval(run: Run, ms?: number, ...given: unknown[]): number;
  requestAnimationFrame(run: (now: number) => void): number;
}
type Run = (...given: unknown[]) => void;

/** React's numbers for components of all kinds, which have rendered if they have the flag. */
const COMPONENTS: readonly number[] = [0, 1, 11, 14, 15];
const HAS_RENDERED = 1;

/** What the app has made the phone do. */
const nothing = () => ({
  /** Components, new ones and those that have rendered again. */
  rendered: 0,
  views: 0,
  /** Including frames. */
  timers: 0,
  requests: [] as string[],
  /** Bytes that came over the network, as answers and as messages. */
  received: 0,
  sent: 0,
  /** Rows of databases and single entries, and their bytes. */
  rows: 0,
  written: 0,
});
export type Work = ReturnType<typeof nothing>;
export type Count = (kind: Exclude<keyof Work, 'requests'>, amount?: number) => void;

/** Counts the work of a simulated phone, which doesn't depend on the machine. It costs time, so it counts only when asked. */
export class Meter {
  private work?: Work;

  /** What the phone does until the promise is kept. */
  async during(act: () => Promise<unknown>): Promise<Work> {
    const work = nothing();
    this.work = work;
    try {
      await act();
    } finally {
      this.work = undefined;
    }
    return work;
  }

  readonly count: Count = (kind, amount = 1) => {
    if (this.work) this.work[kind] += amount;
  };
  readonly ask = (url: string): void => {
    this.work?.requests.push(new URL(url).pathname);
  };
  /** The app's timers; those of the native side don't count. */
  timers<Parts extends Timers>(parts: Parts): Parts {
    const counted =
      <Given extends unknown[]>(run: (...given: Given) => void) =>
      (...given: Given): void => {
        this.count('timers');
        run(...given);
      };
    return {
      ...parts,
      setTimeout: (run, ...rest) => parts.setTimeout(counted(run), ...rest),
      setInterval: (run, ...rest) => parts.setInterval(counted(run), ...rest),
      requestAnimationFrame: (run) => parts.requestAnimationFrame(counted(run)),
    };
  }

  /** React's renderer reports here after each change of the screen. */
  readonly devTools = {
    supportsFiber: true,
    inject: () => 1,
    onScheduleFiberRoot() {},
    onCommitFiberUnmount() {},
    onPostCommitFiberRoot() {},
    onCommitFiberRoot: (_renderer: number, { current }: { current: Fiber }) => {
      if (this.work) this.follow(current, current.alternate);
    },
  };
  private follow(now: Fiber, before: Fiber | null): void {
    if (COMPONENTS.includes(now.tag) && (!before || now.flags & HAS_RENDERED)) this.count('rendered');
    // React keeps the old children of whatever it has left alone.
    if (now.child === before?.child) return;
    for (let child = now.child; child; child = child.sibling) this.follow(child, child.alternate);
  }
}
