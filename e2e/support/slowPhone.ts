import type { CDPSession, Page } from 'playwright-core';
import type { openStage, Phone } from './phone';

/** How much slower an average phone is than this machine. */
const SLOWNESS = 4;

/** A text that is visible on each tab as soon as it can be used. */
export const TABS = {
  Home: 'Recommended Friends',
  Discover: 'Distance from you',
  Party: 'online',
  Messages: 'Karaoke room',
  Me: 'Task Center',
} as const;
export type Tab = keyof typeof TABS;

const MARKS = { asked: 'asked', looked: 'looked', answered: 'answered' } as const;

/** What the user waits to see. */
interface Sight {
  text: string;
  /** Measures until the first frame of the transition, as its duration doesn't depend on the phone. */
  slidesIn?: boolean;
}
interface Watch extends Sight {
  /** Whether the time starts with a press; otherwise with the page load. */
  isPress: boolean;
  marks: typeof MARKS;
  limit: number;
}

declare global {
  interface Window {
    isInSight(sight: Sight): boolean;
    /** Records when something was requested and when it was painted. */
    watch(what: Watch): Promise<void>;
    answer: Promise<void>;
  }
}

/** Runs in the page, where presses and painting can be timed. */
function watchPage(): void {
  window.isInSight = ({ text, slidesIn }) => {
    const words = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
    while (words.nextNode()) {
      const element = words.currentNode.parentElement;
      if (!words.currentNode.nodeValue?.includes(text) || !element) continue;
      // Measuring a hidden page would trigger a layout and distort the result.
      if (!element.checkVisibility({ opacityProperty: true, visibilityProperty: true })) continue;
      if (slidesIn) return true;
      // A page that is still moving can't be read or pressed yet.
      const moving = document.getAnimations().map(({ effect }) => (effect as KeyframeEffect).target);
      if (moving.some((part) => part?.contains(element))) continue;
      const { left, top, width, height } = element.getBoundingClientRect();
      const [x, y] = [left + width / 2, top + height / 2];
      // The page may be rendered behind the visible one. Transparent layers that only catch presses don't count.
      const layers = document.elementsFromPoint(x, y);
      const depth = layers.findIndex((layer) => layer.contains(element) || element.contains(layer));
      const covers = layers.slice(0, Math.max(0, depth));
      if (!width || depth < 0) continue;
      if (!covers.some((cover) => getComputedStyle(cover).backgroundColor.startsWith('rgb('))) return true;
    }
    return false;
  };
  window.watch = async ({ isPress, marks, limit, ...sight }) => {
    const press = new Promise<number>((pressed) => {
      if (isPress) addEventListener('pointerup', ({ timeStamp }) => pressed(timeStamp), { capture: true, once: true });
      else pressed(0);
    });
    const startTime = await press;
    performance.mark(marks.asked, { startTime });
    let painted: number;
    do {
      await new Promise(requestAnimationFrame);
      // Runs before everything else that waits for this frame. The layout is already calculated, so measuring costs
      // nothing.
      await scheduler.postTask(() => {}, { priority: 'user-blocking' });
      painted = performance.now();
      performance.mark(marks.looked);
      if (painted - startTime > limit) throw new Error(`Nobody saw "${sight.text}"`);
    } while (!window.isInSight(sight));
    performance.mark(marks.answered, { startTime: painted });
  };
}

const LIMIT_MS = 30_000;
const watchFor = (sight: Sight, isPress: boolean): Watch => ({ ...sight, isPress, marks: MARKS, limit: LIMIT_MS });
/** The time until all effects of a press have finished. */
const REST_MS = 1500;
/** The duration of a tap. */
const TOUCH_MS = 60;

/** A browser task; times are in microseconds. */
interface Step {
  name: string;
  pid: number;
  tid: number;
  ts: number;
  dur: number;
}

/** A measured response time, in ms. */
export interface Answer {
  ms: number;
  /** The longest time during and shortly after the response in which the page was blocked. */
  longestTask: number;
}

function answerIn(steps: readonly Step[]): Answer {
  const [asked, answered] = [MARKS.asked, MARKS.answered].map((mark) => steps.findLast(({ name }) => name === mark));
  if (!asked || !answered) throw new Error('The browser did not tell what it did');
  const page = steps.filter(({ pid, tid }) => pid === answered.pid && tid === answered.tid);
  const looks = page.filter(({ name }) => name === MARKS.looked);
  const tasks = page.filter(
    ({ name, ts, dur }) =>
      name === 'RunTask' && ts + dur > asked.ts && !looks.some((look) => look.ts >= ts && look.ts <= ts + dur),
  );
  const busy = tasks.reduce(
    (sum, { ts, dur }) => sum + Math.max(0, Math.min(ts + dur, answered.ts) - Math.max(ts, asked.ts)),
    0,
  );
  return {
    // Idle times are not scaled, as they don't depend on the processor.
    ms: (answered.ts - asked.ts + (SLOWNESS - 1) * busy) / 1000,
    longestTask: (SLOWNESS * Math.max(0, ...tasks.map(({ dur }) => dur))) / 1000,
  };
}

/**
 * Simulates a slow phone. The browser's own throttling is inaccurate: it slows pages down by a factor of three to nine
 * when set to four. So the page runs at full speed, and its computing time is multiplied by four.
 */
export class SlowPhone {
  private constructor(
    readonly phone: Phone,
    private readonly room: string,
    private readonly remote: CDPSession,
  ) {}

  static async open(stage: Awaited<ReturnType<typeof openStage>>): Promise<SlowPhone> {
    const phone = await stage.enter();
    await phone.context.addInitScript(watchPage);
    const [room] = stage.community.world.parties.rooms.values();
    return new SlowPhone(phone, room?.name ?? '', await phone.context.newCDPSession(phone.page));
  }

  get page(): Page {
    return this.phone.page;
  }

  private async answerTo(ask: () => Promise<void>): Promise<Answer> {
    const browser = this.phone.context.browser();
    if (!browser) throw new Error('This phone has no browser');
    await browser.startTracing(this.page, {
      categories: ['-*', 'disabled-by-default-devtools.timeline', 'blink.user_timing'],
    });
    await ask();
    await this.page.waitForTimeout(REST_MS);
    const trace = JSON.parse((await browser.stopTracing()).toString()) as { traceEvents: Step[] };
    return answerIn(trace.traceEvents);
  }

  /** Measures from a page load until the text is visible. */
  start = (text: string): Promise<Answer> =>
    this.answerTo(async () => {
      await this.page.reload({ waitUntil: 'commit' });
      await this.page.evaluate((what) => window.watch(what), watchFor({ text }, false));
    });

  /** Measures from a press until the text is visible. */
  async press(target: ReturnType<Page['locator']>, sight: Sight): Promise<Answer> {
    const box = await target.boundingBox();
    if (!box) throw new Error('Nothing there to press');
    const touchPoints = [{ x: box.x + box.width / 2, y: box.y + box.height / 2 }];
    return this.answerTo(async () => {
      // Prepares the measurement before the press, as it would otherwise start a frame late.
      await this.page.evaluate(
        (what) => {
          window.answer = window.watch(what);
        },
        watchFor(sight, true),
      );
      await this.remote.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints });
      await this.page.waitForTimeout(TOUCH_MS);
      await this.remote.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
      await this.page.evaluate(() => window.answer);
    });
  }

  tab = (name: Tab): Promise<Answer> =>
    this.press(this.page.getByRole('tab', { name, exact: true }).last(), { text: TABS[name] });

  /** Opens the first room on the tab "Party", which must be selected. */
  openParty = (): Promise<Answer> =>
    this.press(this.page.getByRole('button', { name: this.room, exact: false }).first(), {
      text: 'Say something~',
      slidesIn: true,
    });

  openGifts = (): Promise<Answer> =>
    this.press(this.page.getByRole('button', { name: 'Gift', exact: true }).last(), { text: 'Rose', slidesIn: true });

  close = (): Promise<void> => this.phone.context.close();
}
